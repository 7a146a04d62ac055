/*
 * Raises and lowers the stack level of a buff and reports each step to its BuffLeaf. The level is
 * stored before the leaf is called, so hooks see the new value.
 */
#include "tree/ammo/BuffStack.h"

#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "tree/ammo/Buff.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FBuffStackDefine, stackStep, reduceStep, stackMax);
ZORVAN_DESCRIBE(BuffStackSourceBranch) {
    ZORVAN_OPTIONAL(stack);
    type.Main("stack");
}
ZORVAN_FIELDS(BuffStackObserver, className);
ZORVAN_REGISTER(BuffStackObserverSourceAsset);

void RefreshBuffStackBehavior::Init(FProbe* probe) {
    BuffStackBehavior::Init(probe);
    SetStack(0);
}

void RefreshBuffStackBehavior::Stack(FProbe* probe) {
    if (!CanStack(probe)) return;
    ZORVAN_ASSERT(buffLeaf);
    // With stackMax 3 and a step of 2, level 1 goes to 2, not 3. With stackMax 0, CanStack has
    // already failed, so the level cannot become -1.
    SetStack(std::min(GetStack() + GetStackStep(), GetStackMax() - 1));
    buffLeaf->Stack(probe);
    if (IsStackTop(probe)) buffLeaf->Suffice(probe);
}

void RefreshBuffStackBehavior::Reduce(FProbe* probe) {
    if (!CanReduce(probe)) return;
    ZORVAN_ASSERT(buffLeaf);
    // Level 1 with a reduce step of 3 stops at 0, which then also triggers Defect.
    SetStack(std::max(GetStack() - GetReduceStep(), 0));
    buffLeaf->Reduce(probe);
    if (IsStackBottom(probe)) buffLeaf->Defect(probe);
}

float BuffStackObserver::GetValue(FProbe* probe) {
    auto* buff = probe ? Cast<BuffBranch>(probe->GetObject()) : nullptr;
    return buff ? static_cast<float>(buff->GetStack()) : 0;
}

} // namespace Zorvan::Game
