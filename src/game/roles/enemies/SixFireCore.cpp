/*
 * Extends the boss's setup and cleanup with work on the animators of its body.
 */
#include "game/roles/enemies/SixFireCore.h"

#include "engine/core/Describe.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(SixFireCoreBranch, SixFireCoreModelBranch);

void SixFireCoreBranch::Init(FProbe* probe) {
    BossBranch::Init(probe);
    GetBodyModel()->GetAnimator()->InitOverrider();
}

void SixFireCoreBranch::Clear(FProbe* probe) {
    // The death effect sets this flag, so it must be reset before another life.
    GetBodyModel()->GetLeaf()->GetRootAnimator()->Set(EffectAnimationId::disappear, false);
    BossBranch::Clear(probe);
}

} // namespace Zorvan::Game
