#pragma once

#include "tree/ammo/Bullet.h"
#include "tree/emitter/Barrel.h"
#include "tree/emitter/BarrelPlacement.h"
#include "tree/muzzle/Muzzle.h"
#include "tree/spell/BulletBuilder.h"

namespace Zorvan::Game {

/// Holds all that a barrel of bullets knows, except which bullet it emits.
class FBulletBarrelDefineBase : public BarrelPlacement<FBulletDefineBase> {
    ZORVAN_CLASS(FBulletBarrelDefineBase, BarrelPlacement<FBulletDefineBase>)
public:
    Ptr<MuzzleSourceBranch> _localMuzzle, _worldMuzzle;
    FPeriodTickerData* machineData = nullptr;

    /// Returns the shape of the local muzzle, or null if it has none.
    FMuzzleData* GetLocalMuzzle() const;
};
/// Holds all that a barrel of bullets knows.
class FBulletBarrelDefine : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FBulletBarrelDefine, FBulletBarrelDefineBase)
public:
    AmmoAbility* GetAmmoClass() const override { return ammoClass; }

private:
    Ptr<AmmoAbility> ammoClass;
};

/// Makes barrels that emit bullets, from the sources of their parts.
class BulletBarrelSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(BulletBarrelSourceBranch, SpellSourceBranch)
public:
    /// The record of the barrel. Sources with a record of their own put it here before their data is loaded.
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

/// A barrel on an object that emits bullets.
class BulletBarrelBranch : public BarrelBranch {
    ZORVAN_CLASS(BulletBarrelBranch, BarrelBranch)
public:
    /// A builder for code that wants to fit out the bullets. It takes part once it is added to the barrel.
    BulletBuilderLeaf* const bulletBuilderLeaf = New<BulletBuilderConcreteLeaf>();
};
/// A barrel on an object that emits bullets. It is the class that content names.
class BulletBarrelConcreteBranch : public BulletBarrelBranch {
    ZORVAN_CLASS(BulletBarrelConcreteBranch, BulletBarrelBranch)
};

} // namespace Zorvan::Game
