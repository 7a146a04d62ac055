/*
 * Ties a procedure to the parent of its creater: Init looks the parent up, and OnFrame copies its
 * position until it ends. Without a parent, OnFrame does nothing.
 */
#include "earlier/bullets/ProcedureInheritMovement.h"

#include "earlier/emitters/Emitter.h"
#include "earlier/procedures/ProcedureNode.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(ProcedureInheritMovement);

void ProcedureInheritMovement::Init(ProcedureNode& procedure) {
    localProcedure = &procedure;
    parentProcedure = procedure.GetCreater() ? procedure.GetCreater()->GetParentProcedure() : nullptr;
    // Kept apart from the pointer, so that OnFrame can tell a parent that has gone from one that
    // never existed.
    hasParent = static_cast<bool>(parentProcedure);
    if (!hasParent) return;
    GetNode().SetPosition(parentProcedure->GetNode().GetPosition());
    SetEnabled(true);
}

void ProcedureInheritMovement::OnFrame() {
    if (!hasParent) return;
    if (parentProcedure) GetNode().SetPosition(parentProcedure->GetNode().GetPosition());
    if (parentProcedure && parentProcedure->IsAlive()) return;
    // Cleared so that later frames do not call Dead again.
    hasParent = false;
    localProcedure->Dead();
}

} // namespace Zorvan::Game::Earlier
