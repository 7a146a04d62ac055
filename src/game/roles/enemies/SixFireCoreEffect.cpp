/*
 * Ties a boss's birth and death to the animation that moves its whole body. At birth, ticks from
 * that animation first light the seal and then start the boss, while at death the end of the
 * collapse calls Dead through the receiver. The foundation effect is looked up once in Construct
 * and is optional, so the birth also works in a scene without it.
 */
#include "game/roles/enemies/SixFireCoreEffect.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "game/common/RuntimeConstant.h"
#include "game/effects/SixFireFoundation.h"
#include "game/roles/enemies/Boss.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SixFireCoreBornEffectSourceBranch, SixFireCoreDeadEffectSourceBranch);

void SixFireCoreBornEffectLeaf::Construct() {
    BossBornEffectLeaf::Construct();
    GetRootExecutor().AddTicker(this);
    foundationEffectPlayer = Scenes::Find<SixFireFoundationEffectPlayer>();
    if (foundationEffectPlayer) foundationEffectPlayer->Init();
}

void SixFireCoreBornEffectLeaf::Clear(FProbe*) {
    if (foundationEffectPlayer) foundationEffectPlayer->Clear();
}

void SixFireCoreBornEffectLeaf::Play(FProbe* probe) {
    BossBornEffectLeaf::Play(probe);
    if (foundationEffectPlayer) foundationEffectPlayer->ResetState();
}

void SixFireCoreBornEffectLeaf::Tick(FProbe* probe) {
    const auto* notify = Cast<FNotifyProbeContext>(probe);
    BossBranch* boss = GetBossObject();
    // Ticks without an index are ignored, as are ticks in a stage other than Spawned.
    if (!notify || boss->GetRole()->GetStage() != ERoleStage::Spawned) return;
    if (notify->indexValue == activeFoundationCommand) {
        PlaySound(boss->GetRole()->GetBornEffectPlayer());
        PlayWidgetEffect();
        if (foundationEffectPlayer) foundationEffectPlayer->Play();
    } else if (notify->indexValue == bossStartCommand) {
        boss->Started(probe);
        if (Animator* animator = GetBossBody().animationPlayer) animator->SetEnabled(true);
        StopWidgetEffect();
    }
}

void SixFireCoreDeadEffectLeaf::FModelReceiver::Stop(FProbe* probe) { rolePtr->Dead(probe); }

void SixFireCoreDeadEffectLeaf::Construct() {
    BossDeadEffectLeaf::Construct();
    GetRootExecutor().AddStopTimer(modelReceiver);
    // Stop uses this pointer without a test, so it must be set before a collapse can end.
    modelReceiver->rolePtr = GetBossObject()->GetRole();
}

void SixFireCoreDeadEffectLeaf::Play(FProbe* probe) {
    BossDeadEffectLeaf::Play(probe);
    if (Animator* animator = GetBossBody().animationPlayer) animator->SetEnabled(false);
    AnimatorLeaf* root = GetBossBody().GetRootAnimator();
    // Unscaled time lets the collapse reach its end even if game time is slowed or stopped, and
    // the call to Dead depends on that end.
    if (Animator* animator = root->playerObject) animator->updateMode = AnimationUpdateMode::Unscaled;
    root->Set(EffectAnimationId::disappear, true);
}

} // namespace Zorvan::Game
