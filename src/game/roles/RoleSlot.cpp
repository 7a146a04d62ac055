/*
 * Registers the slot types and finds nodes by exact, case-sensitive name, so null means either an
 * unknown name or a slot that content left empty.
 */
#include "game/roles/RoleSlot.h"

#include "engine/core/Describe.h"
#include "engine/render/Renderer.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(RoleSlotAsset);
ZORVAN_RECORD(FRoleSlotData, _roleRoot, _pivot, _aimSkill, _arm, bodyRoot, _body, foot, _subModels, _flashPrimitives);

Node* FRoleSlotData::GetSlotNode(std::string_view name) const {
    if (name == "pivot") return _pivot;
    if (name == "arm") return _arm;
    if (name == "body") return _body;
    if (name == "foot") return foot;
    return nullptr;
}

} // namespace Zorvan::Game
