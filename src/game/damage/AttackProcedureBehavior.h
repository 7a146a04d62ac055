#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class FDungeonDamage;

/// The hooks that a bullet or a buff plays when its hits have done something: on every hit that hurts, on direct and
/// critical ones, and on a kill. A hit that kills plays the kill hook alone.
class AttackProcedureBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AttackProcedureBehaviorLeaf, SkillLeaf)
public:
    /// Plays the hooks of a hit that has hurt: the usual one, and then those for a direct and for a critical hit. They
    /// get the context of the hit.
    void Execute(FDungeonDamage* damage);
    void ExecuteUsual(FProbe* probe) { usualProcedureLeaf->Perform(probe); }
    void ExecuteDirect(FProbe* probe) { directProcedureLeaf->Perform(probe); }
    void ExecuteCritical(FProbe* probe) { criticalProcedureLeaf->Perform(probe); }
    void ExecuteKill(FProbe* probe) { killProcedureLeaf->Perform(probe); }

    FFlipbookProcedure* GetUsualProcedure() const { return usualProcedureLeaf; }
    FFlipbookProcedure* GetDirectProcedure() const { return directProcedureLeaf; }
    FFlipbookProcedure* GetCriticalProcedure() const { return criticalProcedureLeaf; }
    FFlipbookProcedure* GetKillProcedure() const { return killProcedureLeaf; }

private:
    FFlipbookProcedure* usualProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* directProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* criticalProcedureLeaf = NewHook<FFlipbookProcedure>();
    FFlipbookProcedure* killProcedureLeaf = NewHook<FFlipbookProcedure>();
};

} // namespace Zorvan::Game
