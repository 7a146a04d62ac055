#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Shows after-images of a moving node. The after-images are the node's children. They line up behind the node, and
/// then catch up with it.
class EchoTrailSlotMovement : public Movement {
    ZORVAN_CLASS(EchoTrailSlotMovement, Movement)
public:
    void OnStart() override { lastPoint = GetNode().GetPosition(); }
    void OnFrame() override;
    void StartMove();
    void StopMove() { moving = false; }

private:
    float _trailLength = 1;
    float _fadeDuration = 0;         ///< Seconds until the after-images have caught up with the moving node.
    float _pathDeltaDistance = 0.1f; ///< Movements shorter than this leave no trail.

    Vec3 lastPoint = Vec3(0);
    float lastPointTime = 0;
    bool moving = false;
};

} // namespace Zorvan::Game::Earlier
