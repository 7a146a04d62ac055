#pragma once

#include "tree/ammo/Buff.h"
#include "tree/ammo/Bullet.h"
#include "tree/emitter/Barrel.h"
#include "tree/muzzle/Muzzle.h"
#include "tree/spell/BuffBuilder.h"
#include "tree/spell/BulletBuilder.h"

namespace Zorvan::Game {

/// What a barrel's data says about where its shots begin, and who fits them out.
template<class Define> class BarrelPlacement : public Define {
public:
    Quat GetLocalMuzzleRotation() const { return RotatorToRotation(localMuzzleRotator); }
    Quat GetWorldMuzzleRotation() const { return RotatorToRotation(worldMuzzleRotator); }
    Vec3 GetLocalMuzzlePosition() const { return localMuzzlePosition; }
    Vec3 GetWorldMuzzlePosition() const { return worldMuzzlePosition; }
    std::vector<Ptr<SkillBuilderSourceBranch>>& GetBuilders() { return builderList; }

protected:
    /// Offsets in units and degrees: the local ones turn with the pivot, the world ones do not.
    Vec3 localMuzzlePosition = Vec3(0), localMuzzleRotator = Vec3(0);
    Vec3 worldMuzzlePosition = Vec3(0), worldMuzzleRotator = Vec3(0);

private:
    std::vector<Ptr<SkillBuilderSourceBranch>> builderList;
};

/// All that a barrel of buffs knows, except which buff it emits.
class FBuffBarrelDefineBase : public BarrelPlacement<FBuffDefineBase> {
    ZORVAN_CLASS(FBuffBarrelDefineBase, BarrelPlacement<FBuffDefineBase>)
};
class FBuffBarrelDefine : public FBuffBarrelDefineBase {
    ZORVAN_CLASS(FBuffBarrelDefine, FBuffBarrelDefineBase)
public:
    AmmoAbility* GetAmmoClassChunk() const override { return ammoClass; }

private:
    Ptr<AmmoAbility> ammoClass;
};

/// All that a barrel of bullets knows, except which bullet it emits.
class FBulletBarrelDefineBase : public BarrelPlacement<FBulletDefineBase> {
    ZORVAN_CLASS(FBulletBarrelDefineBase, BarrelPlacement<FBulletDefineBase>)
public:
    MuzzleSourceBranch* GetLocalMuzzleSource() const { return _localMuzzle; }
    MuzzleSourceBranch* GetWorldMuzzleSource() const { return _worldMuzzle; }
    /// The shape of the local muzzle, when it has one.
    FMuzzleData* GetLocalMuzzle() const;
    FPeriodTickerData* machineData = nullptr;

private:
    Ptr<MuzzleSourceBranch> _localMuzzle, _worldMuzzle;
};
class FBulletBarrelDefine : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FBulletBarrelDefine, FBulletBarrelDefineBase)
public:
    AmmoAbility* GetAmmoClass() const override { return ammoClass; }

private:
    Ptr<AmmoAbility> ammoClass;
};

/// A barrel that emits buffs, put together from the sources of its parts.
class BuffBarrelSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(BuffBarrelSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    FBuffStackDefine* GetStackDefine() const { return stack ? stack->GetStackDefine() : nullptr; }
    PeriodTickerSourceBranch* GetAmmoTickerSource() const { return ammoTicker; }
    FPeriodTickerData* GetAmmoTickerDefine() const { return ammoTicker ? ammoTicker->GetTickerData() : nullptr; }
    const std::vector<Ptr<SkillBuilderSourceBranch>>& GetBuilderSources() const { return builders; }
    /// Sources with a record of their own put it here before their data is loaded.
    FBuffBarrelDefineBase* barrelDefineData = New<FBuffBarrelDefineBase>();

private:
    Ptr<BuffStackSourceBranch> stack;
    Ptr<PeriodTickerSourceBranch> ammoTicker;
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
};

/// A barrel that emits bullets, put together from the sources of its parts.
class BulletBarrelSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(BulletBarrelSourceBranch, SpellSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    PeriodTickerSourceBranch* GetAmmoTickerSource() const { return ammoTicker; }
    FPeriodTickerData* GetAmmoTickerDefine() const { return ammoTicker ? ammoTicker->GetTickerData() : nullptr; }
    FBulletMovementDefine* GetMovementDefine() const { return movement ? movement->GetMovementDefine() : nullptr; }
    FBulletPenetrateDefine* GetPenetrateDefine() const { return penetrate ? penetrate->GetPenetrateDefine() : nullptr; }
    FPeriodTickerData* GetMachineDefine() const { return machine ? machine->GetTickerData() : nullptr; }
    const std::vector<Ptr<SkillBuilderSourceBranch>>& GetBuilderSources() const { return builders; }
    FBulletBarrelDefineBase* barrelDefineData = New<FBulletBarrelDefineBase>();

private:
    Ptr<PeriodTickerSourceBranch> ammoTicker;
    Ptr<BulletMovementSourceBranch> movement;
    Ptr<BulletPenetrateSourceBranch> penetrate;
    Ptr<PeriodTickerSourceBranch> machine;
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
};

/// Barrels on an object, each with a builder of its kind.
class BuffBarrelBranch : public BarrelBranch {
    ZORVAN_CLASS(BuffBarrelBranch, BarrelBranch)

private:
    BuffBuilderLeaf* buffBuilderLeaf = New<BuffBuilderConcreteLeaf>();
};
class BulletBarrelBranch : public BarrelBranch {
    ZORVAN_CLASS(BulletBarrelBranch, BarrelBranch)

private:
    BulletBuilderLeaf* bulletBuilderLeaf = New<BulletBuilderConcreteLeaf>();
};
class BuffBarrelConcreteBranch : public BuffBarrelBranch {
    ZORVAN_CLASS(BuffBarrelConcreteBranch, BuffBarrelBranch)
};
class BulletBarrelConcreteBranch : public BulletBarrelBranch {
    ZORVAN_CLASS(BulletBarrelConcreteBranch, BulletBarrelBranch)
};

} // namespace Zorvan::Game
