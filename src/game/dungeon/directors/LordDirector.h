#pragma once

#include "game/dungeon/directors/CommonRoleDirector.h"
#include "tree/base/Probe.h"

namespace Zorvan::Game {

class LordPawnChunk;

/// Tells a lord why it is spawned.
class FLordDirectorProbeContext : public FProbeContext {
    ZORVAN_CLASS(FLordDirectorProbeContext, FProbeContext)
public:
    /// Whether the lord replaces another one. It then appears at once, without its birth.
    bool isChangeMode = false;
};

/// Spawns the lord, which is the player's character at home, and replaces it when the player chooses another hero.
class LordDirectorLeaf : public CommonRoleDirectorLeaf {
    ZORVAN_CLASS(LordDirectorLeaf, CommonRoleDirectorLeaf)
public:
    LordPawnChunk* Generate();
    LordPawnChunk* SpawnLord(LordPawnChunk* pawnClass);

    /// Returns null outside the home.
    static LordDirectorLeaf* Get();

private:
    Ref<FLordDirectorProbeContext> lordDirectorProbeContext = MakeRef<FLordDirectorProbeContext>();
};

} // namespace Zorvan::Game
