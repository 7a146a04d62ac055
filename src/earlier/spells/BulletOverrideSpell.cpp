/*
 * Makes an emitter use this spell as its bullet override between Affect and Defect. Attach must
 * have found the emitter before either of them can have an effect.
 */
#include "earlier/spells/BulletOverrideSpell.h"

#include "earlier/emitters/Emitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/spells/Gather.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BulletOverrideSpell, procedure, _procedureSpells, _attach);

void BulletOverrideSpell::Init() {
    Spell::Init();
    overrideProcedureSpells = _procedureSpells;
    InitAllFor(*skill, overrideProcedureSpells);
}

void BulletOverrideSpell::Attach(Skill* parent) {
    Spell::Attach(parent);
    Spell* chosen = nullptr;
    // A valid _attach comes first. Otherwise a spellIndex of -1 means the parent's main spell, and
    // another index picks that spell of the parent.
    if (_attach.IsValid())
        chosen = _attach.GetAttachSpell(skill);
    else if (parent)
        chosen = _attach.spellIndex != -1 ? _attach.GetSpell(parent) : parent->spell.Get();
    // The cast gives null if the chosen spell is not an emitter.
    targetEmitter = Zorvan::Cast<Emitter>(chosen);
}

void BulletOverrideSpell::Affect(Skill*, Vec3, const Quat&, Vec3) {
    if (targetEmitter) targetEmitter->SetBulletOverride(this);
}

void BulletOverrideSpell::Defect(Skill*, Vec3, const Quat&, Vec3) {
    if (targetEmitter) targetEmitter->SetBulletOverride(nullptr);
}

} // namespace Zorvan::Game::Earlier
