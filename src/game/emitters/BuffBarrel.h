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

/// What content says about a barrel that gives buffs to roles.
class FCommonBuffBarrelData : public FBuffBarrelDefineBase {
    ZORVAN_CLASS(FCommonBuffBarrelData, FBuffBarrelDefineBase)
public:
    Ptr<BuffAmmoChunk> _buffClass;
    /// What happens if the role has the buff already.
    EBuffRefreshType refreshType = EBuffRefreshType::None;
    /// Whether the barrel's own role gets the buff, and not the role that was hit.
    bool attachMaster = false;
    /// Whether the role gets another buff each time, even if it has one already.
    bool multipleEntity = false;
    /// The part of the role's body on which the buff hangs. It is the role's root if this is null.
    Ptr<RoleSlotAsset> _attachSlot;
    /// Whether the buff stays upright when the role turns.
    bool _lockRotation = true;

    // The source fills these in when it loads its data.
    Ptr<CommonBuffBarrelSourceBranch> sourceBranch;
    FItemRouteData* routeData = nullptr;
    FCommonPeriodTickerData* commonTickerData = nullptr;

    AmmoAbility* GetAmmoClassChunk() const override { return _buffClass; }
};

/// Gives a role a buff. If the role has one of the same class, it refreshes that one.
class CommonBuffBarrelLeaf : public CommonBarrelLeaf {
    ZORVAN_CLASS(CommonBuffBarrelLeaf, CommonBarrelLeaf)
public:
    /// Must be set before the barrel is constructed.
    FCommonBuffBarrelData* barrelData = nullptr;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    SkillBranch* FindEntity(FProbe* probe) override;
    Node* FindAttach(FProbe* probe) override;
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    void BuildEntity(SkillBranch* component, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    /// Returns the role that gets the buff: the barrel's own role, or the one that a hit among the probes names.
    /// Returns null if there is none.
    CommonRoleBranch* GetAttachTarget(FProbe* probe) const;

    /// Returns the attribute "stackMax", which limits the stacks of the buff.
    AccumulateExpressLeaf* GetStackMaxAttribute() const { return stackMaxAttributeLeaf; }

protected:
    void ConstructEffectPlayer() override { ConstructOwnEffectPlayer(); }

private:
    SnapAttachMuzzleLeaf* snapAttachMuzzleLeaf = New<SnapAttachMuzzleLeaf>();
    AccumulateExpressLeaf* stackMaxAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// Creates the barrel for a buff that content describes.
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
