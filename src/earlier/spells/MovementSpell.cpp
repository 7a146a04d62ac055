/*
 * Both spells choose one movement in Init and keep it in _movement, so that Affect and Defect act
 * on the same one. If Init finds none, both calls do nothing.
 */
#include "earlier/spells/MovementSpell.h"

#include "earlier/bullets/BulletMovement.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(MovementSpeedControlSpell, _movement);
ZORVAN_FIELDS(MovementStartSpell, _movement, _affectStart, _defectStart);

namespace {

/// Returns the movement that a spell changes, or null. `named` is the one that content has set, or null.
Movement* FindSpellMovement(const Spell& spell, Movement* named) {
    // The first movement on the node that passes the test wins. The one that moves a projectile is
    // left alone.
    if (!named) {
        for (Movement* movement : spell.GetNode().GetAll<Movement>())
            if (!movement->As<BulletProjectileMovement>()) return movement;
        return nullptr;
    }
    const ProcedureNode* procedure = Cast<ProcedureNode>(spell.skill);
    if (const Emitter* creater = procedure ? procedure->GetCreater() : nullptr)
        for (Movement* movement : creater->GetNode().GetAllBelow<Movement>(false))
            if (movement->GetType().Is(named->GetType())) return movement;
    // Reached if the skill isn't a procedure, has no creator, or the creator has no movement of
    // this class.
    return named;
}

} // namespace

void MovementSpeedControlSpell::Init() {
    SpeedControlSpell::Init();
    // The result overwrites the field, so a second Init would treat a movement found here as one
    // set by content.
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

} // namespace Zorvan::Game::Earlier
