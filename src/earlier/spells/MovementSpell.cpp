#include "earlier/spells/MovementSpell.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/BulletMovement.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SpeedControlSpell, _speed);
ZORVAN_FIELDS(MovementSpeedControlSpell, _movement);
ZORVAN_FIELDS(MovementStartSpell, _movement, _affectStart, _defectStart);
ZORVAN_FIELDS(ForceSpell, _force, _distanceScale, _effect);

namespace {

/// Returns the movement that a spell works on, given the one that content names. Both may be null.
Movement* FindSpellMovement(const Spell& spell, Movement* named) {
    if (!named) {
        for (Movement* movement : spell.GetNode().GetAll<Movement>())
            if (!movement->As<BulletProjectileMovement>()) return movement;
        return nullptr;
    }
    const ProcedureNode* procedure = Cast<ProcedureNode>(spell.skill);
    if (const Emitter* creater = procedure ? procedure->GetCreater() : nullptr)
        for (Movement* movement : creater->GetNode().GetAllBelow<Movement>(false))
            if (movement->GetType().Is(named->GetType())) return movement;
    return named;
}

} // namespace

void MovementSpeedControlSpell::Init() {
    SpeedControlSpell::Init();
    _movement = FindSpellMovement(*this, _movement);
}

void MovementSpeedControlSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (_movement) _movement->SetSpeed(GetSpeed());
}

void MovementSpeedControlSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (_movement) _movement->ResetSpeed();
}

void MovementStartSpell::Init() {
    Spell::Init();
    _movement = FindSpellMovement(*this, _movement);
}

void MovementStartSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (_movement) _movement->SetEnabled(_affectStart);
}

void MovementStartSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (_movement) _movement->SetEnabled(_defectStart);
}

void ForceSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    ProxySkill* body = target ? target->GetProxy() : nullptr;
    if (!body || body->knockingBack) return;
    const auto knock = [body](Vec2 direction, float force) {
        constexpr float SecondsPerForce = 0.02f, Shortest = 0.1f, Longest = 0.2f;
        body->Knock(direction, force, std::clamp(force * SecondsPerForce, Shortest, Longest));
    };

    const Vec2 away = Normalized(Vec2(target->GetNode().GetPosition() - GetNode().GetPosition()));
    const float picked = _force.Get();
    const float force = _distanceScale > 0.01f ? picked * _distanceScale * Length(away) : picked;
    if (picked <= 0.01f) {
        knock(-away, -force);
        return;
    }

    ProcedureNode* procedure = GetParentProcedure();
    const auto [hitDirection, isHit] = procedure ? procedure->GetHitDirection(target) : std::pair(away, false);
    knock(isHit ? hitDirection : away, force);
    if (ProxySkill* ownBody = GetProxy()) ownBody->onKnockBackTarget.Invoke({ownBody, target, away, force});
}

} // namespace Zorvan::Game::Earlier
