/*
 * Holds the player's weapons and armor and moves them between memory and the account's files.
 * Loading goes from the file to the processor's archive record and from there to items, and saving
 * takes the same path backwards. The armor bag also creates the suites that
 * CultivateEquipInventoryLeaf looks up when it computes affixes.
 */
#include "game/cultivation/CultivateItemBag.h"

#include <algorithm>

#include "game/accounts/AccountProcessor.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/Suite.h"
#include "game/items/equipment/Weapon.h"
#include "game/saves/BagArchive.h"
#include "game/saves/GameArchiveSystem.h"
#include "tree/base/Lists.h"

namespace Zorvan::Game {

void CultivateItemBagLeaf::RemoveItem(CultivateItemChunk* item) { RemoveFirst(itemList, item); }

CultivateItemChunk* CultivateItemBagLeaf::FindItem(CultivateItemChunk* itemClass) const {
    for (const Ptr<CultivateItemChunk>& item : itemList) {
        if (item->GetObjectClass() == itemClass) return item;
    }
    return nullptr;
}

void CultivateItemBagLeaf::Clear(FProbe* probe) {
    // Empties itemList before the first item is destroyed, so that code that runs during the
    // destruction does not find half-destroyed items in the bag or disturb this loop.
    for (const Ptr<CultivateItemChunk>& item : std::exchange(itemList, {})) {
        // Does not return the items to their pool, because the next player would get them with all their old
        // attributes.
        item->Clear(probe);
        item->GetNode().Destroy();
    }
}

CultivateWeaponBagLeaf::CultivateWeaponBagLeaf() : processor(New<WeaponBagArchiveProcessorLeaf>()) {}

void CultivateWeaponBagLeaf::Construct() {
    CultivateItemBagLeaf::Construct();
    ConstructLeaf(processor);
}

CultivateItemBagLeaf::ItemList CultivateWeaponBagLeaf::SelectByCareer(const CareerSourceAsset* career) const {
    ItemList selected = itemList;
    // Filters a copy, so the bag keeps all its weapons and the result keeps their order.
    std::erase_if(selected, [&](const auto& item) { return item->GetWeaponDefine()->careerSource != career; });
    return selected;
}

void CultivateWeaponBagLeaf::LoadArchive(FProbe* probe) {
    // Empties the record first, so that entries from an earlier load or save cannot become items
    // again. The function does not empty itemList itself, so Clear must run before another player
    // is loaded.
    processor->weaponBagArchive->weapons.clear();
    GameArchiveSystemLeaf::Get()->LoadWeaponBag(AccountProcessorLeaf::Get()->GetCurrent());
    processor->DeserializeWeapon(probe);
}

bool CultivateWeaponBagLeaf::SaveArchive(FProbe* probe) {
    processor->SerializeWeapon(probe);
    // Writes for the account from GetPlaying, whereas LoadArchive reads for the one from
    // GetCurrent.
    return GameArchiveSystemLeaf::Get()->SaveWeaponBag(AccountProcessorLeaf::Get()->GetPlaying());
}

CultivateArmorBagLeaf::CultivateArmorBagLeaf() : processor(New<ArmorBagArchiveProcessorLeaf>()) {}

void CultivateArmorBagLeaf::Construct() {
    CultivateItemBagLeaf::Construct();
    ConstructLeaf(processor);
}

void CultivateArmorBagLeaf::AddItem(CultivateItemChunk* item) {
    CultivateItemBagLeaf::AddItem(item);
    const FSuiteData* suite = item->GetArmorDefine()->suiteDefineData;
    // Creates a suite only for its first piece. A second piece with the same sourceBranch finds
    // the existing one. RemoveItem leaves the suites alone, so pointers to their affixes stay
    // valid after a piece is gone.
    if (!suite || GetSuite(suite->sourceBranch)) return;
    // Makes the bag the owner of the armor's suite and of the suite's affixes, so that they outlive the scene.
    const OwnerScope scope(this, OwnerScope::Gives);
    suites.push_back(suite->sourceBranch->CreateSuite());
}

SuiteLeaf* CultivateArmorBagLeaf::GetSuite(const SuiteSourceBranch* source) const {
    const auto found = std::ranges::find(suites, source, &SuiteLeaf::sourceBranch);
    return found == suites.end() ? nullptr : *found;
}

CultivateItemBagLeaf::ItemList CultivateArmorBagLeaf::SelectByArmorCategory(const ArmorCategoryAsset* category) const {
    ItemList selected = itemList;
    std::erase_if(selected, [&](const auto& item) { return item->GetArmorDefine()->_category != category; });
    return selected;
}

void CultivateArmorBagLeaf::LoadArchive(FProbe* probe) {
    // Follows the same order as the weapon bag: empty the record, fill it from the file, then
    // create the items.
    processor->armorBagArchive->armors.clear();
    GameArchiveSystemLeaf::Get()->LoadArmorBag(AccountProcessorLeaf::Get()->GetCurrent());
    processor->DeserializeArmor(probe);
}

bool CultivateArmorBagLeaf::SaveArchive(FProbe* probe) {
    processor->SerializeArmor(probe);
    return GameArchiveSystemLeaf::Get()->SaveArmorBag(AccountProcessorLeaf::Get()->GetPlaying());
}

} // namespace Zorvan::Game
