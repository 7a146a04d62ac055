#include "tree/spell/RotateAffector.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(FRotateAffectorData) {
    type.Field("speed", &FRotateAffectorData::speed);
    type.Field("clockwise", &FRotateAffectorData::clockwise);
    type.Field("axis", &FRotateAffectorData::axis);
    type.Field("autoUpdate", &FRotateAffectorData::autoUpdate);
}
ZORVAN_DESCRIBE(RotateAffectorLeaf) {}
ZORVAN_DESCRIBE(RotateAffectorBranch) {}
ZORVAN_DESCRIBE(RotateAffectorConcreteBranch) {
    type.Field("rotation", &RotateAffectorConcreteBranch::rotation);
    type.Field("node", &RotateAffectorConcreteBranch::node);
}
ZORVAN_DESCRIBE(RotateAffectorSourceBranch) { type.Field("rotation", &RotateAffectorSourceBranch::rotation); }

void RotateAffectorLeaf::Play(FProbe* probe) {
    if (!nodePtr || !defineData) return;
    TimelineAffectorLeaf::Play(probe);
    startRotation = nodePtr->GetLocalRotation();
    Start(probe);
    if (!defineData->IsAutoUpdate() || !GetObject()) return;
    coroutine.Stop();
    GetObject()->StartRoutine(coroutine, TurnWhileIdle());
}

Routine RotateAffectorLeaf::TurnWhileIdle() {
    while (IsIdling()) {
        if (!IsPaused()) {
            SkillBranch* owner = GetSkillObject();
            RotateInternal(owner ? owner->GetDeltaTime() : 0);
        }
        co_await NextFrame();
    }
}

void RotateAffectorLeaf::Update(float deltaTime, FProbe* probe) {
    TimelineAffectorLeaf::Update(deltaTime, probe);
    if (IsIdling() && !IsPaused()) RotateInternal(deltaTime);
}

void RotateAffectorLeaf::RotateInternal(float deltaTime) {
    const float degrees = defineData->GetSpeed() * deltaTime;
    if (nodePtr) nodePtr->Rotate(defineData->GetAxis(), defineData->IsClockwise() ? -degrees : degrees);
}

void RotateAffectorLeaf::Clear(FProbe* probe) {
    if (nodePtr && !IsCleared()) nodePtr->SetLocalRotation(startRotation);
    TimelineAffectorLeaf::Clear(probe);
}

void RotateAffectorConcreteBranch::OnFrame() {
    if (!rotation->IsAutoUpdate()) leaf->Update(GetDeltaTime(), nullptr);
}

void RotateAffectorConcreteBranch::Construct() {
    RotateAffectorBranch::Construct();
    leaf->SetDefine(rotation);
    leaf->SetNode(node);
    leaf->Construct();
}

SpellLeaf* RotateAffectorSourceBranch::CreateSpell(SkillLeaf* asking, FProbe*) {
    auto* leaf = NewFor<RotateAffectorLeaf>(asking);
    leaf->SetDefine(rotation);
    leaf->Construct();
    return leaf;
}

} // namespace Zorvan::Game
