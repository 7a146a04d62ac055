#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Strings its children out behind its moving node as after-images, which catch up in time.
class EchoTrailSlotMovement : public Movement {
    ZORVAN_CLASS(EchoTrailSlotMovement, Movement)
public:
    void OnStart() override { lastPoint = GetNode().GetPosition(); }
    void OnFrame() override;
    void StartMove();
    void StopMove() { moving = false; }

private:
    float _trailLength = 1;
    float _fadeDuration = 0;         ///< Seconds that the children take to catch up.
    float _pathDeltaDistance = 0.1f; ///< A shorter move leaves no trail.

    Vec3 lastPoint = Vec3(0);
    float lastPointTime = 0;
    bool moving = false;
};

} // namespace Zorvan::Game::Earlier
