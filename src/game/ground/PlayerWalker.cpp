/*
 * Passes one direction to Walk in each frame.
 */
#include "game/ground/PlayerWalker.h"

#include "engine/core/Describe.h"
#include "engine/input/Input.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(PlayerWalker) {
    type.Method("Steer", &PlayerWalker::Steer);
    type.Method("LetGo", &PlayerWalker::LetGo);
}

void PlayerWalker::OnFrame() {
    const Vec2 axes(Input::GetAxis("Horizontal"), Input::GetAxis("Vertical"));
    // A stored vector of zero, as LetGo leaves it, hands control back to the axes.
    Walk(steering != Vec2(0) ? steering : axes);
}

} // namespace Zorvan::Game
