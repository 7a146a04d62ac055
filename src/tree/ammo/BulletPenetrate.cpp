/*
 * Counts the hits of a bullet and decides when it ends. Hits below the limit call the penetrate
 * delegate, and the hit that reaches it ends the bullet, at once or after a stay that runs as a
 * routine.
 */
#include "tree/ammo/BulletPenetrate.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "tree/ammo/Bullet.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(PenetrateCountObserver, className);
ZORVAN_RECORD(FBulletPenetrateHighDefine, count, stay);
ZORVAN_FIELDS(FBulletPenetrateDefine, count, stay, high);
ZORVAN_DESCRIBE(BulletPenetrateSourceBranch) {
    ZORVAN_OPTIONAL(penetrate);
    type.Main("penetrate");
}

void BulletPenetrateBehavior::Clear(FProbe* probe) {
    penetrateNum = 0;
    // A routine left over from an earlier use would finish the bullet in its next one.
    stayTimerCoroutine.Stop();
    stayTimerCoroutine.Reset();
    SkillLeaf::Clear(probe);
}

void BulletPenetrateBehavior::Enter(FProbe* probe) {
    if (countValue < 1) return;
    ++penetrateNum;
    // With countValue 3, hits 1 and 2 call the penetrate delegate. Hit 3 goes on to the ending
    // instead.
    if (penetrateNum < countValue) return penetrateDelegate(probe);
    if (stayTimerCoroutine.IsRunning()) return; // the bullet is already in its last target and ends soon
    if (stayValue > 0.01f && GetObject())
        GetObject()->StartRoutine(stayTimerCoroutine, Stay(probe));
    else
        finishDelegate(probe);
}

Routine BulletPenetrateBehavior::Stay(Ref<FProbe> probe) {
    const float duration = stayValue;
    for (float elapsed = 0; elapsed < duration;) {
        // Time is added before the wait: at 0.1 seconds per frame, a stay of 0.25 waits three
        // frames.
        elapsed += Time::GetDelta();
        co_await NextFrame();
    }
    finishDelegate(probe);
}

void BulletPenetrateBehavior::CoroutineStopped(FProbe* probe) {
    // The routine is stopped first, so that it cannot call finishDelegate a second time.
    stayTimerCoroutine.Stop();
    stayTimerCoroutine.Reset();
    finishDelegate(probe);
}

float PenetrateCountObserver::GetValue(FProbe* probe) {
    auto* bullet = probe ? Cast<BulletBranch>(probe->GetObject()) : nullptr;
    return bullet ? static_cast<float>(bullet->GetLeaf()->GetPenetrateNum()) : 0;
}

} // namespace Zorvan::Game
