/*
 * Deactivates the direct children of its node on creation, but leaves the node itself active.
 */
#include "console/DebugRoom.h"

#include "engine/core/Describe.h"
#include "engine/scene/Node.h"

namespace Zorvan::Game::Console {

ZORVAN_REGISTER(DebugRoom);

void DebugRoom::OnCreate() {
    for (Node* child : GetNode().GetChildren()) child->SetActive(false);
}

} // namespace Zorvan::Game::Console
