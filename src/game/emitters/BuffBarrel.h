#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/emitters/CommonBarrel.h"
#include "tree/muzzle/PlacementMuzzle.h"

namespace Zorvan::Game {

class CommonBuffBarrelSourceBranch;
class CommonRoleBranch;
class ItemRouteSourceBranch;
class RoleSlotAsset;

/// What content says about a barrel that lays buffs.
class FCommonBuffBarrelData : public FBuffBarrelDefineBase {
    ZORVAN_CLASS(FCommonBuffBarrelData, FBuffBarrelDefineBase)
public:
    Ptr<BuffAmmoChunk> _buffClass;
    EBuffRefreshType refreshType = EBuffRefreshType::None;
    /// The buff goes on the barrel's own role instead of the one that was hit.
    bool attachMaster = false;
    /// Each play adds another buff instead of refreshing the one that is there.
    bool multipleEntity = false;
    /// Where on the role it hangs; without one, on the role's root.
    Ptr<RoleSlotAsset> _attachSlot;
    bool _lockRotation = true;

    // Filled when the data is loaded.
    Ptr<CommonBuffBarrelSourceBranch> sourceBranch;
    FItemRouteData* routeData = nullptr;
    FCommonPeriodTickerData* commonTickerData = nullptr;

    AmmoAbility* GetAmmoClassChunk() const override { return _buffClass; }
};

/// Lays a buff on a role, or refreshes the one of that class which the role has.
class CommonBuffBarrelLeaf : public CommonBarrelLeaf {
    ZORVAN_CLASS(CommonBuffBarrelLeaf, CommonBarrelLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    SkillBranch* FindEntity(FProbe* probe) override;
    Node* FindAttach(FProbe* probe) override;
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Its own role, or the one that a hit among the probes names; else none.
    CommonRoleBranch* GetAttachTarget(FProbe* probe) const;

    /// Needed, and to be set before the barrel is constructed.
    FCommonBuffBarrelData* barrelData = nullptr;
    /// Bound as "stackMax".
    AccumulateExpressLeaf* GetStackMaxAttribute() const { return stackMaxAttributeLeaf; }

protected:
    void ConstructEffectPlayer() override { ConstructOwnEffectPlayer(); }

private:
    SnapAttachMuzzleLeaf* snapAttachMuzzleLeaf = New<SnapAttachMuzzleLeaf>();
    AccumulateExpressLeaf* stackMaxAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Makes barrels that lay buffs.
class CommonBuffBarrelSourceBranch : public BuffBarrelSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonBuffBarrelSourceBranch, BuffBarrelSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;

private:
    FCommonBuffBarrelData* _barrel = New<FCommonBuffBarrelData>();
    Ptr<ItemRouteSourceBranch> route;
};

} // namespace Zorvan::Game
