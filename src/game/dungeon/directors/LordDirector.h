#pragma once

#include "game/dungeon/directors/CommonRoleDirector.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

class LordPawnChunk;

/// The context with which a lord is spawned.
class FLordDirectorProbeContext : public FProbeContext {
    ZORVAN_CLASS(FLordDirectorProbeContext, FProbeContext)
public:
    /// True if the lord replaces another lord. The new lord then appears at once, without the effect of its birth.
    bool isChangeMode = false;
};

/// Spawns the lord, which is the player's character at home, and replaces it when the player chooses another hero.
class LordDirectorLeaf : public CommonRoleDirectorLeaf {
    ZORVAN_CLASS(LordDirectorLeaf, CommonRoleDirectorLeaf)
public:
    LordPawnChunk* Generate();
    LordPawnChunk* SpawnLord(LordPawnChunk* pawnClass);

    /// Returns the director at home, or null in other scenes.
    static LordDirectorLeaf* Get();

private:
    Ref<FLordDirectorProbeContext> lordDirectorProbeContext = MakeRef<FLordDirectorProbeContext>();
};

} // namespace Zorvan::Game
