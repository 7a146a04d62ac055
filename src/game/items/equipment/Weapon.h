#pragma once

#include <map>
#include <string>
#include <vector>

#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/StableEquip.h"
#include "tree/base/DataAsset.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CareerSourceAsset;
class WeaponBattleDescriptorLeaf;
class WeaponSourceBranch;

/// A class of weapons. Content gives group and quality; the rest is filled in when the weapon table loads.
struct FWeaponDefine {
    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    WeaponSourceBranch* GetSource() const { return sourceBranch; }
    void SetSource(WeaponSourceBranch* value) { sourceBranch = value; }
    CareerSourceAsset* GetCareer() const { return careerSource; }
    const FStableAttributeDefine* GetAttribute() const { return attributeDefineData; }

    Ptr<HeroWandGroupAsset> _group;
    ItemQuality _quality = ItemQuality::Normal;
    Ptr<WeaponSourceBranch> sourceBranch;
    Ptr<CareerSourceAsset> careerSource;
    const FStableAttributeDefine* attributeDefineData = nullptr;
    const FWeaponDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;
    static void Describe(RecordBuilder<FWeaponDefine>& record);
};

/// The weapon that a hero class wields, one at a time.
class WeaponLeaf : public StableEquipLeaf {
    ZORVAN_CLASS(WeaponLeaf, StableEquipLeaf)
public:
    WeaponLeaf();
    void Construct() override;
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    /// The battle descriptor for the contexts of battle and hero screens, else the home one.
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return defineData->_quality; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return DescribeTags(defineData->_group); }
    CultivateEquipSourceBranch* GetCommonEquipSource() const override;
    FWeaponDefine* GetDefine() const { return defineData; }
    void SetDefine(FWeaponDefine* value) { defineData = value; }

private:
    FWeaponDefine* defineData = nullptr;
    WeaponBattleDescriptorLeaf* battleDescriptorLeaf;
};

/// What content says of a weapon. Item name and text ids come from the name of its template.
class WeaponSourceBranch : public CultivateEquipSourceBranch {
    ZORVAN_CLASS(WeaponSourceBranch, CultivateEquipSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Whoever asks gives the leaf its object.
    WeaponLeaf* CreateWeapon();
    FWeaponDefine* GetDefine() { return &_weapon; }
    FStableAttributeDefine* GetAttribute() { return &_attribute; }
    FWeaponDescribeDefine* GetDescription() { return &_description; }

private:
    FWeaponDefine _weapon;
    FStableAttributeDefine _attribute;
    FWeaponDescribeDefine _description;
};

/// The class of a weapon.
class WeaponChunk : public CultivateItemChunk {
    ZORVAN_CLASS(WeaponChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    HeroWandGroupAsset* GetGroupAsset() const override;
    WeaponSourceBranch* GetWeaponSource() const { return GetDefining(*this)._weaponSource; }

private:
    Ptr<WeaponSourceBranch> _weaponSource;
};

/// A weapon with its weight in a draw.
struct FWeaponPriority {
    Ptr<WeaponChunk> weaponClass;
    float prior = 0;
    static void Describe(RecordBuilder<FWeaponPriority>& record);
};

/// A career and its weapons, each with its weight in a draw.
struct FWeaponCareerData {
    CareerSourceAsset* GetCareer() const { return career; }

    Ptr<CareerSourceAsset> career;
    std::vector<FWeaponPriority> weapons;
    static void Describe(RecordBuilder<FWeaponCareerData>& record);
};

/// The weapons of one career.
class WeaponCareerSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(WeaponCareerSourceBranch, ItemSourceBranch)
public:
    void DataLoaded() override;
    /// Drawn by weight; none from an empty list.
    WeaponChunk* RandWeapon() const;
    FWeaponCareerData* GetWeaponCareer() { return &weaponCareer; }

    std::map<ItemQuality, std::vector<FWeaponPriority>> qualityDict;

private:
    FWeaponCareerData weaponCareer;
};

/// Stands for "any weapon of this career" where an item class is wanted.
class WeaponCareerChunk : public CultivateItemChunk {
    ZORVAN_CLASS(WeaponCareerChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    WeaponCareerSourceBranch* GetSource() const { return weaponCareerSource; }
    FWeaponCareerData* GetWeaponCareer() const { return weaponCareerSource->GetWeaponCareer(); }

private:
    Ptr<WeaponCareerSourceBranch> weaponCareerSource;
};

/// All weapons of the game, career by career.
class WeaponTableAsset : public DataAsset {
    ZORVAN_CLASS(WeaponTableAsset, DataAsset)
public:
    static WeaponTableAsset* Get();
    void DataLoaded() override;
    WeaponChunk* GetClass(const std::string& itemName) const;
    /// Each career is as likely as the others.
    WeaponChunk* RandWeapon() const;

private:
    std::vector<Ptr<WeaponCareerChunk>> weapons;
    std::map<std::string, Ptr<WeaponChunk>> weaponClassDict;
};

} // namespace Zorvan::Game
