/*
 * Knocks the target's body away from this node or, with a negative force, pulls it closer. A body
 * that is already being knocked back is left alone.
 */
#include "earlier/spells/ForceSpell.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ForceSpell, _force, _distanceScale, _effect);

void ForceSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    ProxySkill* body = target ? target->GetProxy() : nullptr;
    if (!body || body->knockingBack) return;
    const auto knock = [body](Vec2 direction, float force) {
        // A force of 7 lasts 0.14 seconds. A force of 3 is raised to 0.1 and one of 20 is cut to
        // 0.2.
        constexpr float SecondsPerForce = 0.02f, Shortest = 0.1f, Longest = 0.2f;
        body->Knock(direction, force, std::clamp(force * SecondsPerForce, Shortest, Longest));
    };

    const Vec2 away = Normalized(Vec2(target->GetNode().GetPosition() - GetNode().GetPosition()));
    const float picked = _force.Get();
    const float force = _distanceScale > 0.01f ? picked * _distanceScale * Length(away) : picked;
    if (picked <= 0.01f) {
        // Both signs are turned: a force of -5 becomes 5 towards this node. A pull doesn't invoke
        // onKnockBackTarget.
        knock(-away, -force);
        return;
    }

    ProcedureNode* procedure = GetParentProcedure();
    // Without a procedure or a hit, the direction away from this node is used.
    const auto [hitDirection, isHit] = procedure ? procedure->GetHitDirection(target) : std::pair(away, false);
    knock(isHit ? hitDirection : away, force);
    if (ProxySkill* ownBody = GetProxy()) ownBody->onKnockBackTarget.Invoke({ownBody, target, away, force});
}

} // namespace Zorvan::Game::Earlier
