#pragma once

#include "tree/ammo/Buff.h"
#include "tree/emitter/Barrel.h"
#include "tree/emitter/BarrelPlacement.h"
#include "tree/spell/BuffBuilder.h"

namespace Zorvan::Game {

/// Holds all that a barrel of buffs knows, except which buff it emits.
class FBuffBarrelDefineBase : public BarrelPlacement<FBuffDefineBase> {
    ZORVAN_CLASS(FBuffBarrelDefineBase, BarrelPlacement<FBuffDefineBase>)
};
/// Holds all that a barrel of buffs knows.
class FBuffBarrelDefine : public FBuffBarrelDefineBase {
    ZORVAN_CLASS(FBuffBarrelDefine, FBuffBarrelDefineBase)
public:
    AmmoAbility* GetAmmoClassChunk() const override { return ammoClass; }

private:
    Ptr<AmmoAbility> ammoClass;
};

/// Makes barrels that emit buffs, from the sources of their parts.
class BuffBarrelSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(BuffBarrelSourceBranch, SpellSourceBranch)
public:
    /// The record of the barrel. Sources with a record of their own put it here before their data is loaded.
    FBuffBarrelDefineBase* barrelDefineData = New<FBuffBarrelDefineBase>();

    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    FBuffStackDefine* GetStackDefine() const { return stack ? stack->GetStackDefine() : nullptr; }
    PeriodTickerSourceBranch* GetAmmoTickerSource() const { return ammoTicker; }
    FPeriodTickerData* GetAmmoTickerDefine() const;
    const std::vector<Ptr<SkillBuilderSourceBranch>>& GetBuilderSources() const { return builders; }

private:
    Ptr<BuffStackSourceBranch> stack;
    Ptr<PeriodTickerSourceBranch> ammoTicker;
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
};

/// A barrel on an object that emits buffs.
class BuffBarrelBranch : public BarrelBranch {
    ZORVAN_CLASS(BuffBarrelBranch, BarrelBranch)
public:
    /// A builder for code that wants to fit out the buffs. It takes part once it is added to the barrel.
    BuffBuilderLeaf* const buffBuilderLeaf = New<BuffBuilderConcreteLeaf>();
};
/// A barrel on an object that emits buffs. It is the class that content names.
class BuffBarrelConcreteBranch : public BuffBarrelBranch {
    ZORVAN_CLASS(BuffBarrelConcreteBranch, BuffBarrelBranch)
};

} // namespace Zorvan::Game
