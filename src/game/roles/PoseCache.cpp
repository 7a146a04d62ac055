/*
 * Arbitrates between one wand in use and at most one stored wand. PushWand starts a wand, lets it
 * break in or stores it for a limited time. When a pose ends, UnsetWand frees the place and starts
 * the stored wand. StopWand clears both, so that nothing follows the cancelled pose.
 */
#include "game/roles/PoseCache.h"

#include "game/items/wands/BattleWand.h"

namespace Zorvan::Game {

void PoseCacheBehaviorLeaf::Construct() {
    RoleBehaviorLeaf::Construct();
    cacheExpireTask.emplace(*GetObject());
}

FNotifyProbeContext* PoseCacheBehaviorLeaf::GetStopProcedure() {
    // Never destroyed, because roles use it until the program ends.
    static const auto* stop = [] {
        auto* probe = new Ref<FNotifyProbeContext>(MakeRef<FNotifyProbeContext>());
        (*probe)->nameValue = "Stop";
        return probe;
    }();
    return *stop;
}

void PoseCacheBehaviorLeaf::PushWand(BattleWandLeaf* wand, FProbe* probe) {
    if (!currentWandBranch || currentWandBranch == wand) return UseWand(wand, probe);
    // Equal weights do not interrupt: against a current weight of 2, a wand of weight 2 is stored
    // and a wand of weight 3 breaks in.
    if (wand->currentWeightValue > currentWandBranch->currentWeightValue) return BreakWand(wand, probe);
    nextWandBranch = wand;
    cacheExpireTask->Invoke([this] { nextWandBranch = nullptr; }, cacheDurationValue);
}

void PoseCacheBehaviorLeaf::PopWand(BattleWandLeaf* wand, FProbe* probe) {
    if (currentWandBranch == wand)
        wand->Cancel(probe);
    else if (nextWandBranch == wand)
        ExpireNextWand();
}

void PoseCacheBehaviorLeaf::BreakWand(BattleWandLeaf* next, FProbe* probe) {
    StopWand();
    UseWand(next, probe);
}

void PoseCacheBehaviorLeaf::UnsetWand(BattleWandLeaf*, FProbe* probe) {
    // Copied first, because ExpireNextWand clears the stored wand and stops its timer before the
    // wand is used.
    BattleWandLeaf* next = nextWandBranch;
    currentWandBranch = nullptr;
    ExpireNextWand();
    if (next) UseWand(next, probe);
}

void PoseCacheBehaviorLeaf::ExpireNextWand() {
    nextWandBranch = nullptr;
    cacheExpireTask->Stop();
}

void PoseCacheBehaviorLeaf::StopWand() {
    ExpireNextWand(); // before Cancel, which would otherwise start the stored wand
    if (BattleWandLeaf* holder = currentWandBranch) holder->Cancel(GetStopProcedure());
    currentWandBranch = nullptr;
}

void PoseCacheBehaviorLeaf::UseWand(BattleWandLeaf* wand, FProbe* probe) {
    // Set before Use, so that a call that comes back here during Use already finds this wand as
    // the current one.
    currentWandBranch = wand;
    wand->Use(probe);
}

} // namespace Zorvan::Game
