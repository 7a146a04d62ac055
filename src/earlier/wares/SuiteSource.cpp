/*
 * Prepares armor sets, finds their pieces and describes their bonuses. SuiteSourceList::Init
 * prepares and numbers the sets. When a piece is described, FillWareDescription counts the pieces
 * of the set that its owner wears, and marks each bonus as active or not.
 */
#include "earlier/wares/SuiteSource.h"

#include "earlier/items/Legendry.h"
#include "earlier/player/Role.h"
#include "earlier/player/RoleInventory.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SuiteWareCountAffix, wareCountRequire, legendry);
ZORVAN_DESCRIBE(SuiteSource) {
    type.Field("itemInfo", &SuiteSource::info);
    ZORVAN_OPTIONAL(wares, affixes);
}
ZORVAN_FIELDS(SuiteSourceList, suites);

void SuiteSource::Init() {
    if (!info) info = Get<ItemInfo>();
    for (const SuiteWareCountAffix& bonus : affixes)
        if (bonus.legendry) bonus.legendry->Init();
}

WareSource* SuiteSource::GetSuiteWareSource(SuiteGroupId groupId) const {
    // Empty entries and sources whose ware isn't armor are skipped. If two pieces have the same
    // place, the first one wins.
    for (WareSource* source : wares)
        if (const auto* piece = source ? Cast<SuiteWare>(source->ware) : nullptr;
            piece && piece->suiteGroupId == groupId)
            return source;
    return nullptr;
}

void SuiteSource::FillWareDescription(WareDescriptionStream& stream) const {
    const Role* wearer = stream.ware ? stream.ware->owner.Get() : nullptr;
    const int worn = wearer ? wearer->inventory->CountSuite(this) : 0;
    for (const auto& [required, legendry] : affixes) {
        if (!legendry || !legendry->item) continue;
        // The bonus is written to a stream of its own first, so that each of its lines can be
        // added with the required count.
        DescriptionStream lines;
        lines.ware = stream.ware;
        lines.item = legendry->item;
        legendry->item->FillDescription(lines, ItemQuality::Legend);
        // With 2 pieces worn, a bonus that needs 2 gets Suite and one that needs 4 gets Invalid. A
        // piece without an owner counts as 0 worn.
        const ItemQuality state = worn < required ? ItemQuality::Invalid : ItemQuality::Suite;
        for (const PropertyText& line : lines)
            stream.AddSuitePropertyText(line.text, required, stream.showSuiteCount ? state : ItemQuality::Normal);
    }
}

void SuiteSourceList::Init() {
    // Null entries go first, so the loop can use each pointer and the order numbers have no gaps.
    std::erase(suites, nullptr);
    int order = 0;
    for (SuiteSource* suite : suites) {
        suite->Init();
        suite->sourceOrder = order++;
    }
}

} // namespace Zorvan::Game::Earlier
