#pragma once

#include "framework/movement/KinematicMovement.h"

namespace Zorvan {
class Animator;
}

namespace Zorvan::Game {

/// Lets a character walk: it slides along what stands in its way, and the body below it runs and looks to the side it
/// walks to. Whoever steers it, a subclass or a fighter's mind, says in every frame where it goes.
class Walker : public Runtime::KinematicMovement {
    ZORVAN_CLASS(Walker, Runtime::KinematicMovement)
public:
    void OnCreate() override;

    /// Walks for the length of this frame. The direction is at most 1 long, and shorter for a slower pace; zero stands
    /// still.
    void Walk(Vec2 direction);

private:
    Ptr<Animator> body;
    /// Seconds that its clip of running takes.
    float runLength = 0;
};

} // namespace Zorvan::Game
