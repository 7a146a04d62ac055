#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class FDungeonDamage;

/// The hooks by which a bullet or a buff answers what its hits have done. A hit that kills performs the kill hook
/// alone.
class AttackProcedureBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AttackProcedureBehaviorLeaf, SkillLeaf)
public:
    /// The usual hook, then those for a direct and for a critical hit, each with the hit's target context.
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
