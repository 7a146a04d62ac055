#pragma once

#include <optional>

#include "framework/timers/CoroutineTask.h"
#include "game/roles/RoleBehavior.h"
#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

class BattleWandLeaf;

/// Decides which wand holds the body when several are used close together. A heavier wand breaks the pose of a lighter
/// one at once; any other is remembered for a moment, and is used when the pose ends within it.
class PoseCacheBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(PoseCacheBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// Seconds for which a wand waits.
    explicit PoseCacheBehaviorLeaf(float cacheDuration = 0.2f) : cacheDurationValue(cacheDuration) {}

    void Construct() override;

    /// The wand's button has been pressed, or released.
    void PushWand(BattleWandLeaf* wand, FProbe* probe);
    void PopWand(BattleWandLeaf* wand, FProbe* probe);
    /// Cancels the pose that is held and uses this wand instead.
    void BreakWand(BattleWandLeaf* next, FProbe* probe);
    /// The pose has stopped: it is the turn of the wand that waits.
    void UnsetWand(BattleWandLeaf* wand, FProbe* probe);
    /// Forgets the wand that waits.
    void ExpireNextWand();
    /// Cancels the pose that is held, whichever wand's it is, and lets no other follow.
    void StopWand();

    BattleWandLeaf* GetCurrentWand() const { return currentWandBranch; }
    BattleWandLeaf* GetNextWand() const { return nextWandBranch; }
    /// The one probe with which roles cancel their wands. Its name is "Stop".
    static FNotifyProbeContext* GetStopProcedure();

private:
    Ptr<BattleWandLeaf> currentWandBranch, nextWandBranch;
    std::optional<CoroutineTask> cacheExpireTask;
    float cacheDurationValue;

    void UseWand(BattleWandLeaf* wand, FProbe* probe);
};

} // namespace Zorvan::Game
