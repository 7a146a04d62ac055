/*
 * Changes the saved growth of the active hero directly. Most methods fetch the shared state anew
 * through its Get functions, so nothing is kept here between calls. The ladder is seen as one row
 * of steps, which GetSteps and SetSteps translate to and from main and sub levels. Grow first
 * spends experience, then changes equipment and then saves once; ChooseHero and SetSteps do not
 * call SaveState themselves.
 */
#include "journey/Growth.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Text.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/CultivateState.h"
#include "game/cultivation/DivineState.h"
#include "game/cultivation/DungeonLevelState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/dungeon/directors/LordDirector.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Weapon.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/shell/HomeGameMode.h"
#include "game/stats/Vessel.h"

namespace Zorvan::Game {

namespace {

DivineStateLeaf& GetLadder() { return *HeroCultivationLeaf::Get()->divineStateLeaf; }

// Leaves alone what some hero already wears. An equal quality does not replace the worn piece, but
// an empty place takes anything.
void WearIfBetter(CultivateItemChunk& item, CultivateItemChunk* worn) {
    if (item.GetHolderClass() || (worn && worn->GetRoot()->GetQuality() >= item.GetRoot()->GetQuality())) return;
    // The old piece has to leave before the new one is mounted.
    if (worn) worn->Unload();
    item.Mount(HeroCultivationLeaf::Get()->equipInventoryLeaf->GetHolderContext());
}

} // namespace

void Growth::ChooseHero(int index) {
    CultivateStateLeaf& state = *CultivateStateLeaf::Get();
    // The index counts from 0 but the message from 1, so index 5 is reported as hero 6.
    if (index >= std::ssize(state.GetCultivations())) throw std::out_of_range(Concat("there is no hero ", index + 1));
    HeroPawnChunk* heroClass = state.GetCultivations()[static_cast<std::size_t>(index)]->heroClassChunk.Get();
    // For the hero that is already active nothing is generated anew.
    if (heroClass == state.GetActiveHeroClass()) return;
    state.SetActiveHeroClass(heroClass);
    HomeGameModeBranch::Get()->GetLordDirector()->Generate();
}

// With 10 sub levels to a main level, main level 2 and sub level 3 make 23. Once the main level is
// full, the sub level is left out of the sum.
int Growth::GetSteps() {
    const DivineStateLeaf& ladder = GetLadder();
    return ladder.GetMainLevel() * ladder.GetLevelData()->GetSubLevelMax() +
           (ladder.IsMainLevelFull() ? 0 : ladder.GetSubLevel());
}

// Splits the steps the other way round: with 10 sub levels, 23 becomes main level 2 and sub level
// 3.
void Growth::SetSteps(int steps) {
    DivineStateLeaf& ladder = GetLadder();
    ladder.SetMainLevel(steps / ladder.GetLevelData()->GetSubLevelMax());
    ladder.SetSubLevel(steps % ladder.GetLevelData()->GetSubLevelMax());
    HeroCultivationLeaf::Get()->vesselLeaf->FillProperties();
    // Reading the steps back shows whether the ladder took them. The levels have already been set
    // when this throws.
    if (GetSteps() != steps) throw std::out_of_range(Concat("the ladder has no step ", steps));
}

void Growth::Grow() {
    Cultivate();
    WearBest();
    CultivateStateLeaf::Get()->SaveState(); // as the hero screen does
}

std::string Growth::Tell() {
    const DungeonLevelStateLeaf& levels = *CultivateStateLeaf::Get()->dungeonLevelStateLeaf;
    const CultivateItemInventoryLeaf& bags = *CultivateItemInventoryLeaf::Get();
    const auto& armor = bags.armorBagLeaf->itemList;
    // Counts the pieces that any hero wears, not just the active one.
    const auto worn = std::ranges::count_if(
        armor, [](const CultivateItemChunk* piece) { return piece->GetHolderClass() != nullptr; });
    // Levels are stored from 0, so 0 and 0 are told as 1.1, while the steps are told as they are.
    return Concat("best level ", levels.bestMainLevelValue + 1, ".", levels.bestSubLevelValue + 1, ", step ",
                  GetSteps(), ", ", bags.weaponBagLeaf->itemList.size(), " weapons, ", armor.size(),
                  " pieces of armor (", worn, " worn), ", bags.craftBagLeaf->GetExp(), " experience, ",
                  bags.craftBagLeaf->GetFate(), " fate");
}

// Spends experience until the main level is full or a turn leaves the experience unchanged. The
// first comparison is with -1, so an amount of 100 lets the loop begin; if it goes to 80 and stays
// there, the loop ends.
void Growth::Cultivate() {
    DivineStateLeaf& ladder = GetLadder();
    const CultivateCraftBagLeaf& bag = *CultivateItemInventoryLeaf::Get()->craftBagLeaf;
    // What cannot be paid does not happen, so the experience stays as it is at the end.
    for (std::int64_t before = -1; !ladder.IsMainLevelFull() && std::exchange(before, bag.GetExp()) != bag.GetExp();) {
        // Each turn does one thing, and rising a level comes before cultivating further.
        if (ladder.CanMainLevelUp())
            ladder.MainLevelUp();
        else if (ladder.CanSubLevelUp())
            ladder.SubLevelUp();
        else
            ladder.ShortCultivate();
    }
}

void Growth::WearBest() {
    const CultivateItemInventoryLeaf& bags = *CultivateItemInventoryLeaf::Get();
    const CultivateEquipInventoryLeaf& worn = *HeroCultivationLeaf::Get()->equipInventoryLeaf;
    // The worn weapon sets the career to choose from, so a hero without one gets none. The worn
    // place is read again for each weapon: with quality 2 worn and 3, 5 and 4 in the bag, 3 and
    // then 5 are put on and 4 is passed over.
    if (const CultivateItemChunk* first = worn.weaponItemChunk)
        for (CultivateItemChunk* weapon :
             bags.weaponBagLeaf->SelectByCareer(first->GetWeaponDefine()->careerSource.Get()))
            WearIfBetter(*weapon, worn.weaponItemChunk);
    // Each piece is compared only with the one worn in its own category.
    for (CultivateItemChunk* armor : bags.armorBagLeaf->itemList)
        WearIfBetter(*armor, worn.GetArmor(armor->GetArmorDefine()->_category));
}

} // namespace Zorvan::Game
