#include "tree/model/TargetBehavior.h"

#include "engine/core/Assert.h"

namespace Zorvan::Game {

void TargetBehaviorLeaf::SetTarget(SkillBranch* target, FProbe* probe) {
    if (targetEntity == target) return;
    ZORVAN_ASSERT(watchDelegate && unwatchDelegate); // everything that begins with a target must end with it
    targetEntity = target;
    (target ? watchDelegate : unwatchDelegate)(probe);
}

} // namespace Zorvan::Game
