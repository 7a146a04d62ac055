/*
 * Copies the rotation of the owner's body once, in OnStart, and leaves the node as it is if the
 * procedure, its owner or the body is missing.
 */
#include "earlier/bullets/OwnerFaceMovement.h"

#include "earlier/characters/BattleCharacter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(OwnerFaceMovement);

void OwnerFaceMovement::OnStart() {
    const ProcedureNode* procedure = Get<ProcedureNode>();
    const BattleCharacter* owner = procedure ? procedure->GetOwner() : nullptr;
    if (owner && owner->body) GetNode().SetRotation(owner->body->GetRotation());
}

} // namespace Zorvan::Game::Earlier
