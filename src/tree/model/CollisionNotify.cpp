/*
 * Turns trigger contacts on a collider into Enter and Exit calls with a probe that names both
 * models. Only Enter is passed on to skillModel here, because the base Exit is empty.
 */
#include "tree/model/CollisionNotify.h"

#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(Collision2DNotify, skillModel);
ZORVAN_REGISTER(CollisionNotify);

FProbe* Collision2DNotify::Prepare(Collider& other) {
    // One context is reused for all contacts, so a receiver that keeps the pointer will see the
    // values of the next contact.
    collisionProbeContext->SetObject(skillModel);
    Branch* target = skillModel ? skillModel->GetTargetComponent(other) : nullptr;
    collisionProbeContext->targetModelBranch = Cast<SkillModelBranch>(target);
    return collisionProbeContext;
}

void Collision2DNotify::OnTriggerEnter(Collider& other) {
    if (IsEnabled()) Enter(Prepare(other));
}
void Collision2DNotify::OnTriggerExit(Collider& other) {
    if (IsEnabled()) Exit(Prepare(other));
}
void Collision2DNotify::Enter(FProbe* probe) {
    if (skillModel) skillModel->Enter(probe);
}

} // namespace Zorvan::Game
