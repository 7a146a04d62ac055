/*
 * Derives a recipe's title, icon and quality from the source of its ware, and checks and takes its
 * materials through the main player's inventory. Until Init sets the source, the getters fall back
 * to a null icon, normal quality and an empty ware title. Without a main inventory, CheckStuff
 * returns false and CostStuff does nothing.
 */
#include "earlier/wares/WareFormula.h"

#include "earlier/player/PlayerInventory.h"
#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(WareFormula, stuffs, level, produceDuration, _title, mainPropertyDescription, subPropertyDescription,
              hyperPropertyDescription);
ZORVAN_RECORD(WareFormulaLevelData, formulas);
ZORVAN_FIELDS(WareFormulaDataList, levels);

ItemQuality WareFormula::GetQuality() const { return source ? source->baseQuality : ItemQuality::Normal; }
Sprite* WareFormula::GetIcon() const { return source && source->info ? source->info->icon.Get() : nullptr; }
std::string WareFormula::GetTitle() const {
    return _title.Fill(source && source->info ? source->info->title.GetText() : "");
}

bool WareFormula::CheckStuff() const {
    const PlayerInventory* inventory = PlayerInventory::GetMain();
    return inventory && inventory->HasStuffs(stuffs);
}

// Doesn't call CheckStuff itself. CheckStuff passes no scale, so its answer is about the unscaled
// amounts.
void WareFormula::CostStuff(float scale) const {
    if (PlayerInventory* inventory = PlayerInventory::GetMain()) inventory->CostStuffs(stuffs, scale);
}

} // namespace Zorvan::Game::Earlier
