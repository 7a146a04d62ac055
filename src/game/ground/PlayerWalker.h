#pragma once

#include "game/ground/Walker.h"

namespace Zorvan::Game {

/// Walks where the player wants: by the keys and sticks of the axes "Horizontal" and "Vertical", or by a joystick on
/// the screen, which wins while a finger holds it.
class PlayerWalker final : public Walker {
    ZORVAN_CLASS(PlayerWalker, Walker)
public:
    void OnFrame() override;

    /// For the events of a joystick.
    void Steer(Vec3 direction) { steering = direction; }
    void LetGo() { steering = Vec2(0); }

private:
    Vec2 steering = Vec2(0);
};

} // namespace Zorvan::Game
