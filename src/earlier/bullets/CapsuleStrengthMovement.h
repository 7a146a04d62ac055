#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan {
class CapsuleCollider;
}

namespace Zorvan::Game::Earlier {

/// Stretches the capsule on its node from where it began to its moving parent.
class CapsuleStrengthMovement : public Movement {
    ZORVAN_CLASS(CapsuleStrengthMovement, Movement)
public:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

private:
    float strengthMax = 0; ///< The most that it is stretched by; 0 is no limit.

    Ptr<CapsuleCollider> capsuleCollider;
    Vec2 startPosition = Vec2(0), startSize = Vec2(0);
};

} // namespace Zorvan::Game::Earlier
