/*
 * Ties the settings of a kind of weapon to the weapons created from it. When a source is loaded,
 * it stores pointers to itself, its attribute and its description in its define. CreateWeapon
 * gives that define to a new leaf, and Construct reads it to set up the descriptors for both kinds
 * of screen. Mount and Unload then keep the holder's equipment inventory in step with the weapon.
 */
#include "game/items/equipment/Weapon.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/CultivateEquipDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/roles/heroes/Hero.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FWeaponDefine, _group, _quality);
ZORVAN_DESCRIBE(WeaponSourceBranch) {
    ZORVAN_OPTIONAL(_weapon, _attribute, _description);
    type.Main("_weapon");
}
ZORVAN_DESCRIBE(WeaponChunk) { ZORVAN_REQUIRED(_weaponSource); }

WeaponLeaf::WeaponLeaf() : battleDescriptorLeaf(New<WeaponBattleDescriptorLeaf>()) {}

void WeaponLeaf::Construct() {
    StableEquipLeaf::Construct();
    // CreateWeapon has to have set defineData by now, because the steps below read from it.
    attributeDefineData = defineData->attributeDefineData;
    SetCultivateDescriptor(NewLeaf<WeaponDescriptorLeaf>(), defineData->descriptionData);
    battleDescriptorLeaf->SetSkill(this);
    battleDescriptorLeaf->SetDescription(defineData->descriptionData);
    ConstructLeaf(battleDescriptorLeaf);
}

void WeaponLeaf::Mount(FProbe* probe) {
    StableEquipLeaf::Mount(probe);
    if (const HeroCultivationLeaf* holder = GetHolderCultivation())
        holder->equipInventoryLeaf->SetWeapon(GetCultivateItemChunk(), probe);
}

// Reverses Mount in the opposite order: the inventory lets go of the weapon first, then the base
// class unloads. Without a holder, the inventory is left alone.
void WeaponLeaf::Unload(FProbe* probe) {
    if (const HeroCultivationLeaf* holder = GetHolderCultivation())
        holder->equipInventoryLeaf->SetWeapon(nullptr, probe);
    StableEquipLeaf::Unload(probe);
}

DescriptorLeaf* WeaponLeaf::GetDescriptor(FProbe* probe) {
    if (Cast<FHeroItemDescribeProbeContext>(probe) || Cast<FHeroPawnProbeContext>(probe)) return battleDescriptorLeaf;
    return StableEquipLeaf::GetDescriptor(probe);
}

CultivateEquipSourceBranch* WeaponLeaf::GetCommonEquipSource() const { return defineData->sourceBranch; }

void WeaponSourceBranch::OnFieldsRead() {
    AutoFillDescriptionLibrary::FillNames(_itemName, _description, "Weapon", *this);
}

void WeaponSourceBranch::DataLoaded() {
    CultivateEquipSourceBranch::DataLoaded();
    // These pointers refer to members of this source, and the weapons that it creates share them,
    // so the source must outlive those weapons.
    _weapon.sourceBranch = this;
    _weapon.attributeDefineData = &_attribute;
    _weapon.descriptionData = &_description;
}

WeaponLeaf* WeaponSourceBranch::CreateWeapon() {
    auto* leaf = New<WeaponLeaf>();
    leaf->defineData = &_weapon;
    return leaf;
}

void WeaponChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (_weaponSource) _weaponSource->LoadData();
}

HeroWandGroupAsset* WeaponChunk::GetGroupAsset() const {
    return GetWeaponDefine() ? GetWeaponDefine()->_group.Get() : nullptr;
}

} // namespace Zorvan::Game
