/*
 * Stores the new target before calling a delegate, so the delegate can read it with GetEntity.
 * Setting the same target again calls nothing.
 */
#include "tree/model/TargetBehavior.h"

namespace Zorvan::Game {

void TargetBehaviorLeaf::SetTarget(SkillBranch* target, FProbe* probe) {
    if (targetEntity == target) return;
    targetEntity = target;
    (target ? watchDelegate : unwatchDelegate)(probe);
}

} // namespace Zorvan::Game
