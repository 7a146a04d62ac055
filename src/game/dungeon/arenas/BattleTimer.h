#pragma once

#include "tree/spell/DelaySpell.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;

/// How long a combat lasts.
struct FBattleTimerData {
    /// Seconds. The position in the run scales them.
    float duration = 30;
    static void Describe(RecordBuilder<FBattleTimerData>& record);
};

/// Counts the time of a combat, and ends it. The timer stops while the hero is dead.
class BattleTimerLeaf : public DelaySpellNativeLeaf {
    ZORVAN_CLASS(BattleTimerLeaf, DelaySpellNativeLeaf)
public:
    const FBattleTimerData* thisData = nullptr;

    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    float GetDeltaTime() const override;
    FProcedure* NewProcedure() override;

    DungeonArenaLeaf* GetArena() const { return thisArena; }
    /// Sets the arena, and takes over its object.
    void SetArena(DungeonArenaLeaf* value);

private:
    DungeonArenaLeaf* thisArena = nullptr;
};

} // namespace Zorvan::Game
