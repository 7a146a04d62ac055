/*
 * Stuns the body of the target in Affect and lifts the stun in Defect with the same stunData.
 * Without a target or a body, both do nothing.
 */
#include "earlier/spells/StunSpell.h"

#include "earlier/bodies/ProxySkill.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(StunSpell);

void StunSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    if (ProxySkill* body = target ? target->GetProxy() : nullptr) body->SetStun(*stunData);
}

void StunSpell::Defect(Skill* target, Vec3, const Quat&, Vec3) {
    if (ProxySkill* body = target ? target->GetProxy() : nullptr) body->RemoveStun(*stunData);
}

} // namespace Zorvan::Game::Earlier
