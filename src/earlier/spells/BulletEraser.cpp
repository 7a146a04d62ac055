/*
 * Fades the procedure that plays this spell and then plays the follow-up spells at the position
 * that Affect was given. Without a parent procedure nothing happens, and the follow-up spells are
 * not played either.
 */
#include "earlier/spells/BulletEraser.h"

#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BulletEraser, _procedureSpells, _playHitEffect);

void BulletEraser::Init() {
    Spell::Init();
    AddLocalProcedureSpells(_procedureSpells);
}

void BulletEraser::AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    // Null entries are skipped, but duplicates are kept and play once per entry.
    for (Spell* spell : spells)
        if (spell && spell->affection.type == SpellProcedureType::emit) localProcedureSpellList.emplace_back(spell);
}

void BulletEraser::Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) {
    ProcedureNode* procedure = GetParentProcedure();
    if (!procedure) return;
    if (_playHitEffect) ProcedureNode::PlayEffect(procedure->GetHitEffect(), 0);
    procedure->Fade();
    // Loops over a copy, because a played spell could change the list.
    for (Spell* spell : std::vector(localProcedureSpellList))
        if (spell) spell->Affect(target, position, rotation, scale);
}

} // namespace Zorvan::Game::Earlier
