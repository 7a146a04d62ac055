/*
 * Describes an item in a fixed order: the view is cleared, then gets its icon and title, then the
 * details that subclasses supply. A stream of another type is left untouched.
 */
#include "game/items/descriptions/CultivateItemDescriptor.h"

#include "game/items/descriptions/SentenceDefineAsset.h"
#include "game/items/equipment/CultivateItem.h"

namespace Zorvan::Game {

void CultivateItemDescriptorBase::Describe(WidgetStream* stream, FProbe* probe) {
    auto* view = Cast<CultivateItemWidgetStream>(stream);
    if (!view) return;
    // Later steps may return early, so clearing first keeps the previous item's values from
    // showing through.
    view->Clear(probe);
    view->descriptorPointer = this;
    FillInfo(view, probe);
    FillDetails(view, probe);
}

void CultivateItemDescriptorBase::FillInfo(CultivateItemWidgetStream* stream, FProbe*) {
    if (!descriptionDefineData) return;
    stream->SetIcon(descriptionDefineData->_icon);
    stream->SetTitle(descriptionDefineData->_title.GetText());
}

void CultivateItemDescriptorLeaf::FillState(CultivateItemWidgetStream* stream, const CultivateItemStateLeaf* state) {
    stream->newFlag = state->newFlag;
    stream->lockedFlag = state->lockedFlag;
}

} // namespace Zorvan::Game
