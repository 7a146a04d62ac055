#pragma once

#include "tree/ammo/Buff.h"
#include "tree/emitter/Barrel.h"
#include "tree/emitter/BarrelPlacement.h"
#include "tree/spell/BuffBuilder.h"

namespace Zorvan::Game {

/// All settings of a barrel for buffs, except which buff it emits.
class FBuffBarrelDefineBase : public BarrelPlacement<FBuffDefineBase> {
    ZORVAN_CLASS(FBuffBarrelDefineBase, BarrelPlacement<FBuffDefineBase>)
};
/// All settings of a barrel for buffs.
class FBuffBarrelDefine : public FBuffBarrelDefineBase {
    ZORVAN_CLASS(FBuffBarrelDefine, FBuffBarrelDefineBase)
public:
    AmmoAbility* GetAmmoClassChunk() const override { return ammoClass; }

private:
    Ptr<AmmoAbility> ammoClass;
};

/// Creates barrels that emit buffs. The settings come from the components `stack`, `ammoTicker` and `builders`.
class BuffBarrelSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(BuffBarrelSourceBranch, SpellSourceBranch)
public:
    /// The settings of the barrel. A subclass with a record of its own stores that record here before it calls
    /// DataLoaded of this class.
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

/// A component for a barrel that emits buffs.
class BuffBarrelBranch : public BarrelBranch {
    ZORVAN_CLASS(BuffBarrelBranch, BarrelBranch)
public:
    /// Code can use this builder to prepare the buffs. It has no effect until it is added to the barrel.
    BuffBuilderLeaf* const buffBuilderLeaf = New<BuffBuilderConcreteLeaf>();
};
/// A component for a barrel that emits buffs. Content files use this class.
class BuffBarrelConcreteBranch : public BuffBarrelBranch {
    ZORVAN_CLASS(BuffBarrelConcreteBranch, BuffBarrelBranch)
};

} // namespace Zorvan::Game
