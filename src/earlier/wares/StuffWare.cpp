/*
 * Saves, loads and describes a stack of material. The stack's size is limited only on loading, as
 * SetStack accepts any value.
 */
#include "earlier/wares/StuffWare.h"

#include "earlier/wares/WareArchive.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(StuffWare);
ZORVAN_FIELDS(CurrencyStuffWare, currencyType);

void StuffWare::FillDescriptionStream(WareDescriptionStream& stream) {
    if (source->info) stream.Add(stream.subProperties, source->info->description.GetText(), ItemQuality::Normal);
}

void StuffWare::Read(const StuffWareArchive& archive) {
    // The limit comes from the source, so `source` must be set before Read.
    _stack = ClampSaved(archive.stack, 1, source->stackMax, "a stack");
}

void StuffWare::Write(StuffWareArchive& archive) const {
    Ware::Write(archive);
    archive.stack = _stack;
}

} // namespace Zorvan::Game::Earlier
