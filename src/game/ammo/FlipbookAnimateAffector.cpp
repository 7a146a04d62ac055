/*
 * Shows and hides an effect through its animator, where Play restarts the entry state and Finish
 * asks for the exit.
 */
#include "game/ammo/FlipbookAnimateAffector.h"

#include "engine/animation/Animator.h"
#include "tree/model/AnimatorLeaf.h"

namespace Zorvan::Game {

void FlipbookAnimateAffectorLeaf::Play(FProbe* probe) {
    AnimateAffectorLeaf::Play(probe);
    AnimatorLeaf* animator = GetAnimator();
    if (!animator || !animator->playerObject) return;
    animator->playerObject->SetEnabled(true);
    animator->RefreshAll();
    // Finish leaves this true, so it is reset before the replay, or the effect could disappear at
    // once.
    animator->Set("disappear", false);
    animator->Replay("Appear");
}

void FlipbookAnimateAffectorLeaf::Finish(FProbe* probe) {
    AnimateAffectorLeaf::Finish(probe);
    Animator* player = GetAnimator() ? GetAnimator()->playerObject.Get() : nullptr;
    if (player && player->GetNode().IsActiveInHierarchy()) GetAnimator()->Set("disappear", true);
}

} // namespace Zorvan::Game
