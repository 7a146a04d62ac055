#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan {
class CapsuleCollider;
}

namespace Zorvan::Game::Earlier {

/// Stretches the capsule collider on this node. One end stays where the node started, and the other end follows the
/// parent node.
class CapsuleStrengthMovement : public Movement {
    ZORVAN_CLASS(CapsuleStrengthMovement, Movement)
public:
    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override;

private:
    float strengthMax = 0; ///< The maximum length that is added to the capsule. 0 means no limit.

    Ptr<CapsuleCollider> capsuleCollider;
    Vec2 startPosition = Vec2(0), startSize = Vec2(0);
};

} // namespace Zorvan::Game::Earlier
