#include "game/items/equipment/Weapon.h"

#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/CultivateItemDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/roles/heroes/Career.h"
#include "game/roles/heroes/Hero.h"
#include "game/shell/AssetRegistry.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FWeaponDefine, _group, _quality);
ZORVAN_DESCRIBE(WeaponSourceBranch) {
    ZORVAN_OPTIONAL(_weapon, _attribute, _description);
    type.Main("_weapon");
}
ZORVAN_DESCRIBE(WeaponChunk) { ZORVAN_REQUIRED(_weaponSource); }
ZORVAN_RECORD(FWeaponPriority, weaponClass, prior);
ZORVAN_RECORD(FWeaponCareerData, career, weapons);
ZORVAN_DESCRIBE(WeaponCareerSourceBranch) {
    ZORVAN_OPTIONAL(weaponCareer);
    type.Main("weaponCareer");
}
ZORVAN_DESCRIBE(WeaponCareerChunk) { ZORVAN_REQUIRED(weaponCareerSource); }
ZORVAN_FIELDS(WeaponTableAsset, weapons);

WeaponLeaf::WeaponLeaf() : battleDescriptorLeaf(New<WeaponBattleDescriptorLeaf>()) {}

void WeaponLeaf::Construct() {
    StableEquipLeaf::Construct();
    attributeDefineData = defineData->GetAttribute();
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

void WeaponLeaf::Unload(FProbe* probe) {
    if (const HeroCultivationLeaf* holder = GetHolderCultivation())
        holder->equipInventoryLeaf->SetWeapon(nullptr, probe);
    StableEquipLeaf::Unload(probe);
}

DescriptorLeaf* WeaponLeaf::GetDescriptor(FProbe* probe) {
    if (Cast<FHeroItemDescribeProbeContext>(probe) || Cast<FHeroPawnProbeContext>(probe)) return battleDescriptorLeaf;
    return StableEquipLeaf::GetDescriptor(probe);
}

CultivateEquipSourceBranch* WeaponLeaf::GetCommonEquipSource() const { return defineData->GetSource(); }

void WeaponSourceBranch::OnFieldsRead() {
    AutoFillDescriptionLibrary::FillItemName(_itemName, "Weapon", *this);
    AutoFillDescriptionLibrary::FillUntitled(_description, "Weapon", AutoFillDescriptionLibrary::GetAssetName(*this));
}

void WeaponSourceBranch::DataLoaded() {
    CultivateEquipSourceBranch::DataLoaded();
    _weapon.SetSource(this);
    _weapon.attributeDefineData = &_attribute;
    _weapon.descriptionData = &_description;
}

WeaponLeaf* WeaponSourceBranch::CreateWeapon() {
    auto* leaf = New<WeaponLeaf>();
    leaf->SetDefine(&_weapon);
    return leaf;
}

void WeaponChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (_weaponSource) _weaponSource->LoadData();
}

HeroWandGroupAsset* WeaponChunk::GetGroupAsset() const {
    return GetWeaponDefine() ? GetWeaponDefine()->_group.Get() : nullptr;
}

void WeaponCareerSourceBranch::DataLoaded() {
    ItemSourceBranch::DataLoaded();
    qualityDict.clear();
    for (const FWeaponPriority& entry : weaponCareer.weapons) {
        FWeaponDefine* define = entry.weaponClass ? entry.weaponClass->GetWeaponDefine() : nullptr;
        if (!define) continue;
        define->careerSource = weaponCareer.career;
        entry.weaponClass->LoadData();
        qualityDict[define->_quality].push_back(entry);
    }
}

WeaponChunk* WeaponCareerSourceBranch::RandWeapon() const {
    return CollectionExtention::RandomElement(weaponCareer.weapons, std::mem_fn(&FWeaponPriority::prior)).weaponClass;
}

void WeaponCareerChunk::DataLoaded() {
    CultivateItemChunk::DataLoaded();
    if (weaponCareerSource) weaponCareerSource->LoadData();
}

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
        career->LoadData();
        for (const FWeaponPriority& entry : career->GetWeaponCareer()->weapons) {
            FWeaponDefine* define = entry.weaponClass ? entry.weaponClass->GetWeaponDefine() : nullptr;
            if (!define) continue;
            define->tableIndexValue = tableIndex++;
            weaponClassDict[define->GetSource()->GetItemName()] = entry.weaponClass;
        }
    }
}

WeaponChunk* WeaponTableAsset::GetClass(const std::string& itemName) const {
    const auto found = weaponClassDict.find(itemName);
    return found == weaponClassDict.end() ? nullptr : found->second.Get();
}

WeaponChunk* WeaponTableAsset::RandWeapon() const {
    return weapons.empty() ? nullptr : CollectionExtention::RandomElement(weapons)->GetSource()->RandWeapon();
}

} // namespace Zorvan::Game
