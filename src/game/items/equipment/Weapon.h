#pragma once

#include "game/items/HeroWandGroup.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/equipment/CultivateEquip.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/StableEquip.h"

namespace Zorvan::Game {

class CareerSourceAsset;
class WeaponBattleDescriptorLeaf;
class WeaponSourceBranch;

/// The data of one class of weapons. Content gives the group and the quality; the other fields are filled in when the
/// weapon table loads.
struct FWeaponDefine {
    Ptr<HeroWandGroupAsset> _group;
    ItemQuality _quality = ItemQuality::Normal;
    Ptr<WeaponSourceBranch> sourceBranch;
    Ptr<CareerSourceAsset> careerSource;
    const FStableAttributeDefine* attributeDefineData = nullptr;
    const FWeaponDescribeDefine* descriptionData = nullptr;
    int tableIndexValue = 0;

    EHeroItemGroupType GetGroup() const { return GroupOf(_group); }
    static void Describe(RecordBuilder<FWeaponDefine>& record);
};

/// One weapon that the player owns. A class of heroes wields one weapon at a time.
class WeaponLeaf : public StableEquipLeaf {
    ZORVAN_CLASS(WeaponLeaf, StableEquipLeaf)
public:
    FWeaponDefine* defineData = nullptr;

    WeaponLeaf();
    void Construct() override;
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    /// Returns the descriptor for the screens of a run when the probe is one of their contexts, and otherwise the one
    /// for the screens at home.
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return defineData->_quality; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return DescribeTags(defineData->_group); }
    CultivateEquipSourceBranch* GetCommonEquipSource() const override;

private:
    WeaponBattleDescriptorLeaf* battleDescriptorLeaf;
};

/// The source of a class of weapons. Its item name and its text ids come from the name of the template.
class WeaponSourceBranch : public CultivateEquipSourceBranch {
    ZORVAN_CLASS(WeaponSourceBranch, CultivateEquipSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a weapon of this class. The caller gives it its object.
    WeaponLeaf* CreateWeapon();
    FWeaponDefine* GetDefine() { return &_weapon; }
    FStableAttributeDefine* GetAttribute() { return &_attribute; }
    FWeaponDescribeDefine* GetDescription() { return &_description; }

private:
    FWeaponDefine _weapon;
    FStableAttributeDefine _attribute;
    FWeaponDescribeDefine _description;
};

/// A class of weapons, of which the player can own several.
class WeaponChunk : public CultivateItemChunk {
    ZORVAN_CLASS(WeaponChunk, CultivateItemChunk)
public:
    void DataLoaded() override;
    HeroWandGroupAsset* GetGroupAsset() const override;
    WeaponSourceBranch* GetWeaponSource() const { return GetDefining(*this)._weaponSource; }

private:
    Ptr<WeaponSourceBranch> _weaponSource;
};

} // namespace Zorvan::Game
