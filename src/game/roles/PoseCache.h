#pragma once

#include <optional>

#include "framework/timers/CoroutineTask.h"
#include "game/roles/RoleBehavior.h"
#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

class BattleWandLeaf;

/// Decides which wand may pose when the player uses several of them close together. A heavier wand breaks off the pose
/// of a lighter one at once. Any other wand is remembered for a moment, and poses if the present pose ends in that
/// time.
class PoseCacheBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(PoseCacheBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// The duration is the time in seconds for which a wand is remembered.
    explicit PoseCacheBehaviorLeaf(float cacheDuration = 0.2f) : cacheDurationValue(cacheDuration) {}

    void Construct() override;

    /// Called when the button of the wand was pressed.
    void PushWand(BattleWandLeaf* wand, FProbe* probe);
    /// Called when the button of the wand was released.
    void PopWand(BattleWandLeaf* wand, FProbe* probe);
    /// Breaks off the present pose, and uses the given wand instead.
    void BreakWand(BattleWandLeaf* next, FProbe* probe);
    /// Called when the pose of a wand has stopped. The wand that was remembered is used next.
    void UnsetWand(BattleWandLeaf* wand, FProbe* probe);
    /// Forgets the wand that was remembered.
    void ExpireNextWand();
    /// Breaks off the present pose, whichever wand it belongs to, and forgets the next wand.
    void StopWand();

    BattleWandLeaf* GetCurrentWand() const { return currentWandBranch; }
    BattleWandLeaf* GetNextWand() const { return nextWandBranch; }
    /// Returns the probe with which roles cancel their wands. Its name is "Stop".
    static FNotifyProbeContext* GetStopProcedure();

private:
    Ptr<BattleWandLeaf> currentWandBranch, nextWandBranch;
    std::optional<CoroutineTask> cacheExpireTask;
    float cacheDurationValue;

    void UseWand(BattleWandLeaf* wand, FProbe* probe);
};

} // namespace Zorvan::Game
