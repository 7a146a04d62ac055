/*
 * Loads the careers' lists of weapons into one table, numbers the weapons across it, and finds
 * them by item name or at random.
 */
#include "game/items/equipment/WeaponTable.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/items/ItemNames.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/equipment/WeaponCareer.h"
#include "game/shell/AssetRegistry.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(WeaponTableAsset, weapons);

WeaponTableAsset* WeaponTableAsset::Get() {
    WeaponTableAsset* table = FAssetRegistryData::Get()._cultivate.weaponTable;
    if (table) table->LoadData();
    return table;
}

void WeaponTableAsset::DataLoaded() {
    DataAsset::DataLoaded();
    std::erase(weapons, nullptr);
    int tableIndex = 0;
    for (const Ptr<WeaponCareerChunk>& career : weapons) {
        // Has to come first: loading the career also sets the sourceBranch of its weapons, which
        // is read below for the item name.
        career->LoadData();
        for (const FWeaponPriority& entry : career->GetWeaponCareer()->weapons) {
            FWeaponDefine* define = entry.weaponClass ? entry.weaponClass->GetWeaponDefine() : nullptr;
            if (!define) continue;
            // The numbers run on across careers: lists of 3 and 2 weapons get 0 to 2 and 3 to 4.
            // Entries without a define use up no number.
            define->tableIndexValue = tableIndex++;
            EnterByItemName(weaponClassDict, define->sourceBranch->GetItemName(), *entry.weaponClass);
        }
    }
}

WeaponChunk* WeaponTableAsset::GetClass(const std::string& itemName) const {
    const auto found = weaponClassDict.find(itemName);
    return found == weaponClassDict.end() ? nullptr : found->second.Get();
}

// Draws the career first, then a weapon by weight. If one career has a single weapon and another
// has four of equal weight, the single one comes up half the time and each of the four one time in
// eight.
WeaponChunk* WeaponTableAsset::RandWeapon() const {
    return weapons.empty() ? nullptr : CollectionExtention::RandomElement(weapons)->GetSource()->RandWeapon();
}

} // namespace Zorvan::Game
