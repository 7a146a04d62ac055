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

/// The data of one kind of weapon. Content sets the group and the quality. The other fields are filled in when the
/// weapon table is loaded.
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

/// A weapon that the player owns. A hero class can equip one weapon at a time.
class WeaponLeaf : public StableEquipLeaf {
    ZORVAN_CLASS(WeaponLeaf, StableEquipLeaf)
public:
    FWeaponDefine* defineData = nullptr;

    WeaponLeaf();
    void Construct() override;
    void Mount(FProbe* probe = nullptr) override;
    void Unload(FProbe* probe = nullptr) override;
    /// If the probe is a context of a screen during a run, returns the descriptor for such screens. Otherwise returns
    /// the descriptor for screens at home.
    DescriptorLeaf* GetDescriptor(FProbe* probe) override;
    ItemQuality GetQuality(FProbe* probe = nullptr) override { return defineData->_quality; }
    TagDescribes GetTagDescribes(FProbe* probe = nullptr) override { return DescribeTags(defineData->_group); }
    CultivateEquipSourceBranch* GetCommonEquipSource() const override;

private:
    WeaponBattleDescriptorLeaf* battleDescriptorLeaf;
};

/// The settings of a kind of weapon. The item name and the text ids are derived from the name of the template.
class WeaponSourceBranch : public CultivateEquipSourceBranch {
    ZORVAN_CLASS(WeaponSourceBranch, CultivateEquipSourceBranch)
public:
    void OnFieldsRead() override;
    void DataLoaded() override;
    /// Creates a weapon of this kind. The caller must then call SetObject on the new weapon.
    WeaponLeaf* CreateWeapon();
    FWeaponDefine* GetDefine() { return &_weapon; }
    FStableAttributeDefine* GetAttribute() { return &_attribute; }
    FWeaponDescribeDefine* GetDescription() { return &_description; }

private:
    FWeaponDefine _weapon;
    FStableAttributeDefine _attribute;
    FWeaponDescribeDefine _description;
};

/// The template of a kind of weapon. The player can own several weapons of the same kind.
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
