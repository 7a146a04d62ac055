/*
 * Slows a fighter for as long as the buff lasts. SlowLeaf carries an affix, whose operand is added
 * to the fighter's speed in Attach and removed in Detach. The operand holds a pointer to the buff
 * and reads its level at each call, so a new level needs no new operand.
 */
#include "game/practice/Slow.h"

#include <cmath>

#include "engine/core/Describe.h"
#include "game/practice/Fighter.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(SlowAttributeLeaf) {}
ZORVAN_DESCRIBE(SlowAffixLeaf) {}
ZORVAN_DESCRIBE(SlowLeaf) {}
ZORVAN_DESCRIBE(SlowBranch) {
    type.Field("duration", &SlowBranch::duration);
    type.Field("keptPerLevel", &SlowBranch::keptPerLevel);
    type.Field("stack", &SlowBranch::stack);
}

float SlowAttributeLeaf::GetValue(FProbe*) {
    // The stack counts from 0: with 0.7 kept per level, stack 0 gives 0.7 and stack 1 gives 0.49.
    // Without a buff, 1 leaves the speed as it is.
    return buff ? std::pow(keptPerLevel, static_cast<float>(buff->GetStack() + 1)) : 1;
}

void SlowAffixLeaf::Attach(FProbe* probe) {
    const auto* hit = FindProbe<FHitProbeContext>(probe);
    // Once a fighter is held, a second Attach adds nothing, so the single removal in Detach is
    // enough.
    if (slowed || !hit || !hit->GetTarget()) return;
    slowed = hit->GetTarget();
    slowed->GetLeaf()->GetSpeed()->AddAttribute(operand, probe);
}

void SlowAffixLeaf::Detach(FProbe* probe) {
    if (slowed) slowed->GetLeaf()->GetSpeed()->RemoveAttribute(operand, probe);
    slowed = nullptr;
}

void SlowLeaf::Construct() {
    const auto& slow = static_cast<SlowBranch&>(*GetObject());
    auto* levels = New<RefreshBuffStackBehavior>();
    levels->SetDefine(slow.stack);
    SetStackBehavior(levels);
    affix->SetObject(GetObject());
    affix->GetOperand()->SetSlow(this, slow.keptPerLevel);
    SetDuration(slow.duration);
    BuffLeaf::Construct();
    CreateTimer();
}

void SlowLeaf::Init(FProbe* probe) {
    BuffLeaf::Init(probe);
    AddAffix(affix);
}

void SlowLeaf::Refresh(FProbe* probe) {
    BuffLeaf::Refresh(probe);
    // Starts the duration over, whatever time had already passed.
    SetTime(0);
}

void SlowLeaf::Finished(FProbe* probe) {
    BuffLeaf::Finished(probe);
    Defect(probe);
    GetOwner()->Ruin(probe);
}

void SlowBranch::Edit() {
    BuffConcreteBranch::Edit();
    EnrolLeaf(leaf);
}

void SlowBranch::Construct() {
    BuffConcreteBranch::Construct();
    leaf->Construct();
}

} // namespace Zorvan::Game
