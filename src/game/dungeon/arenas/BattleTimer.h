#pragma once

#include "tree/spell/DelaySpell.h"

namespace Zorvan::Game {

class DungeonArenaLeaf;

/// The settings for the duration of a combat.
struct FBattleTimerData {
    /// In seconds. It is multiplied by a factor that grows during the run.
    float duration = 30;
    static void Describe(RecordBuilder<FBattleTimerData>& record);
};

/// Ends a combat when its time is over. The timer is paused while the hero is dead.
class BattleTimerLeaf : public DelaySpellNativeLeaf {
    ZORVAN_CLASS(BattleTimerLeaf, DelaySpellNativeLeaf)
public:
    const FBattleTimerData* thisData = nullptr;

    void Play(FProbe* probe) override;
    void Stopped(FProbe* probe) override;
    float GetDeltaTime() const override;
    FProcedure* NewProcedure() override;

    DungeonArenaLeaf* GetArena() const { return thisArena; }
    /// Sets the arena, and makes this leaf belong to the arena's object.
    void SetArena(DungeonArenaLeaf* value);

private:
    DungeonArenaLeaf* thisArena = nullptr;
};

} // namespace Zorvan::Game
