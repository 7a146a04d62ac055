/*
 * Keeps the equipment of one hero class in step with the save and with the hero of a run.
 * Deserialize turns saved ids into mounted items, the items register through SetWeapon and
 * SetArmor, and Serialize writes their ids back. Ids without an item wait in missingWeaponGuid and
 * missingArmorGuids until a setter clears them. UnloadAll and Deserialize pass holderContext as
 * the probe, so that SetArmor does not recompute the affixes for each piece, and call
 * RefreshSuiteAffix once at the end. Equip attaches the affixes that the last refresh found.
 */
#include "game/cultivation/CultivateEquipInventory.h"

#include <algorithm>
#include <array>

#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorCategory.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Suite.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/saves/CultivateArchive.h"
#include "game/stats/SuiteAffix.h"

namespace Zorvan::Game {

namespace {

std::string GetWornGuid(const CultivateItemChunk* item, const std::string& otherwise) {
    return IsLive(item) ? item->GetRoot()->GetEquip()->GetGuid().ToString() : otherwise;
}

/// Returns a pair for each category of armor: the category, and the field of `record` with the id of the equipped
/// piece.
std::array<std::pair<const ArmorCategoryAsset*, std::string*>, 5> GetArmorGuids(
    FCultivateEquipInventoryArchive& record) {
    // The pointers lead into `record`, so Serialize can write through them and Deserialize can
    // read through them. The record must outlive the array.
    return {{{ArmorCategoryAsset::GetHead(), &record.head},
             {ArmorCategoryAsset::GetBody(), &record.body},
             {ArmorCategoryAsset::GetHand(), &record.hand},
             {ArmorCategoryAsset::GetFoot(), &record.foot},
             {ArmorCategoryAsset::GetAccessory(), &record.accessory}}};
}

} // namespace

CultivateEquipInventoryLeaf::CultivateEquipInventoryLeaf() : holderContext(MakeRef<FHeroPawnProbeContext>()) {}

CultivateEquipInventoryLeaf::~CultivateEquipInventoryLeaf() = default;

// Must run before items are mounted, because the context that Mount receives gets its hero class
// here. `value` must not be null.
void CultivateEquipInventoryLeaf::SetCultivation(HeroCultivationLeaf* value) {
    cultivation = value;
    holderContext->heroClass = value->heroClassChunk;
}

FHeroPawnProbeContext* CultivateEquipInventoryLeaf::GetHolderContext() const { return holderContext; }

void CultivateEquipInventoryLeaf::SetWeapon(CultivateItemChunk* weapon, FProbe*) {
    weaponItemChunk = weapon;
    // Also happens if `weapon` is null. Code that needs to keep the id must put it back
    // afterwards, as MountSubstitute does.
    missingWeaponGuid.clear();
}

CultivateItemChunk* CultivateEquipInventoryLeaf::GetArmor(const ArmorCategoryAsset* category) const {
    const auto slot = std::ranges::find(armorSlots, category, &ArmorSlot::category);
    return slot == armorSlots.end() ? nullptr : slot->armor.Get();
}

void CultivateEquipInventoryLeaf::SetArmor(const ArmorCategoryAsset* category, CultivateItemChunk* armor,
                                           FProbe* probe) {
    // Erasing the old entry first keeps at most one entry per category. The new piece goes to the
    // end, so armorSlots is not ordered from head to foot.
    std::erase_if(armorSlots, [&](const ArmorSlot& slot) { return slot.category == category; });
    missingArmorGuids.erase(category);
    if (IsLive(armor)) armorSlots.push_back({category, armor});
    // Compares the identity of the context, so a call with any other probe, including null,
    // refreshes the affixes at once.
    if (probe != holderContext.Get()) RefreshSuiteAffix();
}

void CultivateEquipInventoryLeaf::AddArmor(CultivateItemChunk* armor, FProbe* probe) {
    SetArmor(armor->GetArmorDefine()->_category, armor, probe);
}

void CultivateEquipInventoryLeaf::RefreshSuiteAffix() {
    std::vector<const FSuiteData*> worn;
    // A piece without a suite adds a null entry, which the loop below skips.
    for (const ArmorSlot& slot : armorSlots) worn.push_back(slot.armor->GetArmorDefine()->suiteDefineData);

    suiteAffixList.clear();
    for (auto piece = worn.begin(); piece != worn.end(); ++piece) {
        // Handles each suite once, at its first piece. If the worn suites are A, B, A, then A is
        // counted at index 0 with 2 pieces and skipped at index 2. Its affixes that require 2
        // pieces are added, but not those that require 3.
        const bool isFirstOfItsSuite = *piece && std::ranges::find(worn, *piece) == piece;
        if (!isFirstOfItsSuite) continue;
        const auto count = std::ranges::count(worn, *piece);
        // The result of GetSuite is used without a null check. A piece must therefore be in the
        // armor bag before it is worn, because CultivateArmorBagLeaf::AddItem creates the suite.
        for (SuiteAffixLeaf* affix :
             CultivateItemInventoryLeaf::Get()->armorBagLeaf->GetSuite((*piece)->sourceBranch)->suiteAffixList) {
            if (count >= affix->GetSource()->armorMountRequire) suiteAffixList.push_back(affix);
        }
    }
    std::ranges::stable_sort(suiteAffixList, [](const auto* x, const auto* y) { return x->CompareTo(*y) < 0; });
}

void CultivateEquipInventoryLeaf::UnloadAll() {
    if (weaponItemChunk) weaponItemChunk->Unload(holderContext);
    // Loops over a copy, because unloading a piece can lead back to SetArmor, which erases from
    // armorSlots and would invalidate the iteration.
    for (const ArmorSlot& slot : std::vector(armorSlots)) slot.armor->Unload(holderContext);
    missingWeaponGuid.clear();
    missingArmorGuids.clear();
    RefreshSuiteAffix();
}

void CultivateEquipInventoryLeaf::Equip(HeroLeaf* hero, FProbe*) {
    // Comes first, because the description of the weapon and the affixes below work with the hero
    // from this context.
    holderContext->SetHero(hero);
    if (HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get(); inventory && weaponItemChunk) {
        // Adds the weapon only to the group. HeroInventoryLeaf::AddItem would attach it to the dungeon, so it would be
        // destroyed at the end of the run.
        inventory->GetGroup(EHeroItemGroupType::Weapon)->AddItem(weaponItemChunk);
        weaponItemChunk->Describe(weaponItemChunk->GetHeroDescribeSerializer(), holderContext);
    }
    for (SuiteAffixLeaf* affix : suiteAffixList) affix->Attach(holderContext);
}

void CultivateEquipInventoryLeaf::Serialize(CultivateArchiveSerializer* serializer, FProbe*) const {
    FCultivateEquipInventoryArchive& record = serializer->GetInventoryArchive();
    // A missing weapon takes precedence over the worn one, which may be a substitute. For armor it
    // is the other way round: the missing id is written only if no piece is worn in that category.
    record.weapon = missingWeaponGuid.empty() ? GetWornGuid(weaponItemChunk, "") : missingWeaponGuid;
    for (const auto& [category, guid] : GetArmorGuids(record)) {
        const auto missing = missingArmorGuids.find(category);
        *guid = GetWornGuid(GetArmor(category), missing == missingArmorGuids.end() ? "" : missing->second);
    }
}

void CultivateEquipInventoryLeaf::Deserialize(CultivateArchiveSerializer* serializer, FProbe*) {
    FCultivateEquipInventoryArchive& record = serializer->GetInventoryArchive();
    MountEquipByGuidString(record.weapon, holderContext);
    // Tests whether the item exists, not whether it was mounted. An item that another hero already
    // wears is therefore not recorded as missing. Must follow the mounting, since SetWeapon clears
    // the id.
    if (!GetEquipByGuidString(record.weapon)) missingWeaponGuid = record.weapon;
    for (const auto& [category, guid] : GetArmorGuids(record)) {
        MountEquipByGuidString(*guid, holderContext);
        if (!GetEquipByGuidString(*guid)) missingArmorGuids[category] = *guid;
    }
    RefreshSuiteAffix();
}

void CultivateEquipInventoryLeaf::MountSubstitute(CultivateItemChunk& weapon) {
    // Mounting leads to SetWeapon, which clears missingWeaponGuid, so the id is saved before and
    // restored after.
    const std::string chosen = missingWeaponGuid;
    weapon.Mount(holderContext);
    missingWeaponGuid = chosen;
}

void CultivateEquipInventoryLeaf::MountEquipByGuidString(const std::string& guidString, FProbe* probe) {
    CultivateItemChunk* item = GetEquipByGuidString(guidString);
    if (item && !item->GetHolderClass()) item->Mount(probe);
}

CultivateItemChunk* CultivateEquipInventoryLeaf::GetEquipByGuidString(const std::string& guidString) {
    const Guid guid = Guid::Parse(guidString);
    const CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    CultivateItemChunk* item = director && !guid.IsEmpty() ? director->GetEquip(guid) : nullptr;
    return IsLive(item) ? item : nullptr;
}

} // namespace Zorvan::Game
