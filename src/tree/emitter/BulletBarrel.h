#pragma once

#include "tree/ammo/Bullet.h"
#include "tree/emitter/Barrel.h"
#include "tree/emitter/BarrelPlacement.h"
#include "tree/muzzle/Muzzle.h"
#include "tree/spell/BulletBuilder.h"

namespace Zorvan::Game {

/// All settings of a barrel for bullets, except which bullet it emits.
class FBulletBarrelDefineBase : public BarrelPlacement<FBulletDefineBase> {
    ZORVAN_CLASS(FBulletBarrelDefineBase, BarrelPlacement<FBulletDefineBase>)
public:
    Ptr<MuzzleSourceBranch> _localMuzzle, _worldMuzzle;
    FPeriodTickerData* machineData = nullptr;

    /// Returns the settings of the local muzzle, or null if `_localMuzzle` is not a ShapeMuzzleSourceBranch.
    FMuzzleData* GetLocalMuzzle() const;
};
/// All settings of a barrel for bullets.
class FBulletBarrelDefine : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FBulletBarrelDefine, FBulletBarrelDefineBase)
public:
    AmmoAbility* GetAmmoClass() const override { return ammoClass; }

private:
    Ptr<AmmoAbility> ammoClass;
};

/// Creates barrels that emit bullets. The settings come from other components, such as `movement` and `penetrate`.
class BulletBarrelSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(BulletBarrelSourceBranch, SpellSourceBranch)
public:
    /// The settings of the barrel. Subclasses can put their own record here before they call the base class's
    /// DataLoaded.
    FBulletBarrelDefineBase* barrelDefineData = New<FBulletBarrelDefineBase>();

    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    PeriodTickerSourceBranch* GetAmmoTickerSource() const { return ammoTicker; }
    FPeriodTickerData* GetAmmoTickerDefine() const;
    FBulletMovementDefine* GetMovementDefine() const { return movement ? movement->GetMovementDefine() : nullptr; }
    FBulletPenetrateDefine* GetPenetrateDefine() const { return penetrate ? penetrate->GetPenetrateDefine() : nullptr; }
    FPeriodTickerData* GetMachineDefine() const;
    const std::vector<Ptr<SkillBuilderSourceBranch>>& GetBuilderSources() const { return builders; }

private:
    Ptr<PeriodTickerSourceBranch> ammoTicker;
    Ptr<BulletMovementSourceBranch> movement;
    Ptr<BulletPenetrateSourceBranch> penetrate;
    Ptr<PeriodTickerSourceBranch> machine;
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
};

/// A component for a barrel that emits bullets.
class BulletBarrelBranch : public BarrelBranch {
    ZORVAN_CLASS(BulletBarrelBranch, BarrelBranch)
public:
    /// Code can use this builder to prepare the bullets. It has no effect until it is added to the barrel.
    BulletBuilderLeaf* const bulletBuilderLeaf = New<BulletBuilderConcreteLeaf>();
};
/// A component for a barrel that emits bullets. Content files use this class.
class BulletBarrelConcreteBranch : public BulletBarrelBranch {
    ZORVAN_CLASS(BulletBarrelConcreteBranch, BulletBarrelBranch)
};

} // namespace Zorvan::Game
