#pragma once

#include "game/ammo/CommonBuff.h"
#include "game/emitters/CommonBarrel.h"
#include "tree/emitter/BuffBarrel.h"
#include "tree/muzzle/SnapAttachMuzzle.h"

namespace Zorvan::Game {

class CommonBuffBarrelSourceBranch;
class CommonRoleBranch;
class ItemRouteSourceBranch;
class RoleSlotAsset;

/// The settings of a barrel that gives buffs to roles.
class FCommonBuffBarrelData : public FBuffBarrelDefineBase {
    ZORVAN_CLASS(FCommonBuffBarrelData, FBuffBarrelDefineBase)
public:
    Ptr<BuffAmmoChunk> _buffClass;
    /// How an existing buff changes when the role gets the same buff again.
    EBuffRefreshType refreshType = EBuffRefreshType::None;
    /// If true, the barrel's own role gets the buff. If false, the role that was hit gets it.
    bool attachMaster = false;
    /// If true, the role gets a new buff each time the barrel fires. If false, an existing buff of the same class is
    /// refreshed instead.
    bool multipleEntity = false;
    /// The part of the role's body to which the buff is attached. If null, the buff is attached to the role's root.
    Ptr<RoleSlotAsset> _attachSlot;
    /// If true, the buff stays upright when the role turns.
    bool _lockRotation = true;

    // Content does not contain the fields below. They are set when the barrel's source is loaded.
    Ptr<CommonBuffBarrelSourceBranch> sourceBranch;
    FItemRouteData* routeData = nullptr;
    FCommonPeriodTickerData* commonTickerData = nullptr;

    AmmoAbility* GetAmmoClassChunk() const override { return _buffClass; }
};

/// Gives a buff to a role. If the role already has a buff of the same class and multipleEntity is false, refreshes that
/// buff instead.
class CommonBuffBarrelLeaf : public CommonBarrelLeaf {
    ZORVAN_CLASS(CommonBuffBarrelLeaf, CommonBarrelLeaf)
public:
    /// The settings of the barrel. They must be set before Construct is called.
    FCommonBuffBarrelData* barrelData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    SkillBranch* FindEntity(FProbe* probe) override;
    Node* FindAttach(FProbe* probe) override;
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the role that gets the buff, or null if there is none. If attachMaster is true, this is the barrel's own
    /// role. Otherwise it is the role that was hit, according to `probe` or one of its parents.
    CommonRoleBranch* GetAttachTarget(FProbe* probe) const;

    /// Returns the attribute "stackMax", which limits the stacks of the buff.
    AccumulateExpressLeaf* GetStackMaxAttribute() const { return stackMaxAttributeLeaf; }

protected:
    void ConstructEffectPlayer() override { ConstructOwnEffectPlayer(); }

private:
    SnapAttachMuzzleLeaf* snapAttachMuzzleLeaf = New<SnapAttachMuzzleLeaf>();
    AccumulateExpressLeaf* stackMaxAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Creates barrels that give a buff to roles.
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
