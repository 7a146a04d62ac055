/*
 * Counts the seconds since the last use in timeValue, which becomes Idle when the cooldown ends.
 * Play starts the count, and then either the Count routine or the owner calls Update until the
 * time is up. The settings have to be in the leaf before Construct, which copies the duration from
 * them.
 */
#include "tree/spell/Cooldown.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FCooldownData, duration, autoUpdate);
ZORVAN_REGISTER(CooldownBranch);
ZORVAN_DESCRIBE(CooldownConcreteBranch) {
    ZORVAN_OPTIONAL(timer);
    type.Main("timer");
}
ZORVAN_DESCRIBE(CooldownSourceBranch) {
    ZORVAN_OPTIONAL(timer, playProcedure);
    type.Main("timer");
}

void CooldownLeaf::Construct() {
    SpellConditionLeaf::Construct();
    if (defineData) durationValue = defineData->duration;
    ConstructProcedure(onFinish);
}

void CooldownLeaf::Init(FProbe* probe) {
    SpellConditionLeaf::Init(probe);
    // If the object's previous life ended during a cooldown, nothing counts the time any more. Without this reset the
    // cooldown would never end.
    if (updateRoutine && !updateRoutine.IsRunning()) StopCooldown(probe);
}

float CooldownLeaf::GetDeltaTime() const { return Time::GetDelta(); }

void CooldownLeaf::Play(FProbe* probe) {
    if (!CanUse(probe)) return;
    ExecutePlay(probe);
    StartCooldown(probe);
    if (!defineData || !defineData->autoUpdate || !GetObject()) return;
    // Update can end the cooldown while Count still waits for the next frame. A new play is
    // allowed in that gap, so the old routine is stopped to keep a single one counting.
    updateRoutine.Stop();
    GetObject()->StartRoutine(updateRoutine, Count(probe));
}

void CooldownLeaf::StartCooldown(FProbe*) {
    timeValue = 0;
    currentDuration = durationValue;
}

Routine CooldownLeaf::Count(Ref<FProbe> probe) {
    while (IsCounting()) {
        Update(GetDeltaTime(), probe);
        co_await NextFrame();
    }
    // Init takes a handle that is set but not running as a sign of a count that was cut off. The
    // handle is cleared before the hook, because the hook may play the cooldown again.
    updateRoutine.Reset();
    ExecuteFinish(probe);
}

// With a duration of 2, the cooldown ends as soon as timeValue exceeds 1.99: a step of 0.02 from
// 1.98 gives 2.0, and timeValue becomes -1.
void CooldownLeaf::Update(float deltaTime, FProbe*) {
    if (IsCounting()) timeValue += deltaTime;
    if (timeValue > currentDuration - Tolerance) timeValue = Idle;
}

Percent CooldownLeaf::GetProgress() const { return IsCounting() ? Percent(timeValue, currentDuration) : Percent(1, 1); }
Percent CooldownLeaf::GetReverseProgress() const {
    return IsCounting() ? Percent(currentDuration - timeValue, currentDuration) : Percent(0, 1);
}

std::string CooldownLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                           FProbe* probe) {
    return DescribeFirst(propertyName, className, probe, onPlay, defineData ? defineData->sourceBranch.Get() : nullptr);
}

void CooldownConcreteBranch::Construct() {
    leaf->defineData = timer;
    Concrete::Construct();
}

void CooldownSourceBranch::DataLoaded() {
    SpellSourceBranch::DataLoaded();
    playProcedure->LoadData();
    timer->sourceBranch = this;
}

SpellLeaf* CooldownSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<CooldownLeaf>(asking);
    leaf->defineData = timer;
    leaf->SetRoute(IItemRoutable::GetRoute(asking));
    // SetUp creates only onFinish, so the play hook is made here, before CreateAction fills it.
    leaf->onPlay = leaf->NewProcedure();
    leaf->Construct();
    playProcedure->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

std::string CooldownSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    return playProcedure->DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
