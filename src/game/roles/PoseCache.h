#pragma once

#include <optional>

#include "framework/timers/CoroutineTask.h"
#include "game/roles/RoleBehavior.h"
#include "tree/model/AnimationNotify.h"

namespace Zorvan::Game {

class BattleWandLeaf;

/// Decides which wand may pose when the player uses several wands within a short time. A wand with a higher weight
/// interrupts the current pose at once. Any other wand is stored for a moment, and is used if the current pose ends
/// within that time.
class PoseCacheBehaviorLeaf : public RoleBehaviorLeaf {
    ZORVAN_CLASS(PoseCacheBehaviorLeaf, RoleBehaviorLeaf)
public:
    /// `cacheDuration` is how long a stored wand waits for the end of the current pose, in seconds.
    explicit PoseCacheBehaviorLeaf(float cacheDuration = 0.2f) : cacheDurationValue(cacheDuration) {}

    void Construct() override;

    /// Called in every frame in which the wand's button is held down and the wand is ready. Uses the wand at once, or
    /// stores it if the wand cannot interrupt the current pose.
    void PushWand(BattleWandLeaf* wand, FProbe* probe);
    /// Called when the wand's button was released. Ends the use of the wand or, if the wand is only stored for later,
    /// removes it.
    void PopWand(BattleWandLeaf* wand, FProbe* probe);
    /// Interrupts the current pose and uses the given wand.
    void BreakWand(BattleWandLeaf* next, FProbe* probe);
    /// Called when the pose of a wand has stopped. Uses the stored wand, if there is one.
    void UnsetWand(BattleWandLeaf* wand, FProbe* probe);
    /// Removes the stored wand, so that it is not used after the current pose.
    void ExpireNextWand();
    /// Interrupts the current pose. Also removes the stored wand, which would be used next.
    void StopWand();

    BattleWandLeaf* GetCurrentWand() const { return currentWandBranch; }
    BattleWandLeaf* GetNextWand() const { return nextWandBranch; }
    /// Returns the probe named "Stop", with which roles cancel their wands.
    static FNotifyProbeContext* GetStopProcedure();

private:
    Ptr<BattleWandLeaf> currentWandBranch, nextWandBranch;
    std::optional<CoroutineTask> cacheExpireTask;
    float cacheDurationValue;

    void UseWand(BattleWandLeaf* wand, FProbe* probe);
};

} // namespace Zorvan::Game
