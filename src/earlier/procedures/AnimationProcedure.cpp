/*
 * Postpones the base class's Use until the AnimationEffect reports that its clip has finished.
 */
#include "earlier/procedures/AnimationProcedure.h"

#include "engine/core/Describe.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AnimationProcedure, _animator, _finishAffect);

void AnimationProcedure::Init() {
    ProcedureNode::Init();
    if (!_animator) _animator = Get<AnimationEffect>();
}

void AnimationProcedure::Use() {
    // Without an effect nothing would ever report an end, so the procedure acts at once.
    if (_finishAffect && _animator)
        _animator->OnAnimationFinish().AddListener(this, &AnimationProcedure::UseNow);
    else
        UseNow();
}

} // namespace Zorvan::Game::Earlier
