#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class FDungeonDamage;

/// The hooks that a bullet or a buff plays after a hit that has caused damage. If the hit has killed, only the hook for
/// kills plays. Otherwise the usual hook plays, then the hook for direct hits if the hit was direct, and the hook for
/// critical hits if it was critical.
class AttackProcedureBehaviorLeaf : public SkillLeaf {
    ZORVAN_CLASS(AttackProcedureBehaviorLeaf, SkillLeaf)
public:
    /// Plays the hooks for a hit that has caused damage but has not killed. First plays the usual hook. Then plays the
    /// hook for direct hits if the hit was direct, and the hook for critical hits if it was critical.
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
