/*
 * Draws a line from this node to its target and strikes that target once on Emit, if its owner is
 * alive. The line is hidden while there is no target.
 */
#include "earlier/procedures/LineProcedure.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "engine/core/Describe.h"
#include "framework/effects/LineComponent.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(LineProcedure);

void LineProcedure::Init() {
    LifeProcedure::Init();
    _line = GetNode().GetBelow<TargetLineComponent>(false);
    if (_line) _line->SetStart(&GetNode());
    if (GetCreater()) InitAimedDamage();
    // Passes the current target again, because the line was unknown until now and couldn't be
    // attached earlier.
    SetTarget(GetTarget());
}

void LineProcedure::Emit() {
    LifeProcedure::Emit();
    Skill* target = GetTarget();
    if (!target || !target->GetOwner() || !target->GetOwner()->alive) return;
    Cast(procedureSpells.emitSpells, target);
    Strike(target);
}

void LineProcedure::SetTarget(Skill* value) {
    LifeProcedure::SetTarget(value);
    if (!_line) return;
    if (value) {
        // For a ProxySkill the line ends at the fighter's attach slot, otherwise at the target's
        // own node.
        const BattleCharacter* fighter = value->Is<ProxySkill>() ? value->GetOwner() : nullptr;
        _line->SetTarget(fighter ? fighter->GetSkillAttachSlot(CharacterSlotType::skillRoot) : &value->GetNode());
    }
    _line->GetNode().SetActive(value != nullptr);
}

} // namespace Zorvan::Game::Earlier
