#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Keeps a procedure or a servant at its owner's side, looking the way that the owner looks.
class FaceFollowMovement : public Movement {
    ZORVAN_CLASS(FaceFollowMovement, Movement)
public:
    void OnStart() override;
    void OnFrame() override;

private:
    float _distanceAcceleration = 0; ///< How much faster it is for each unit that it lags behind.
    Ptr<Node> _faceTransform;        ///< Mirrored when the owner looks to the left.
    Ptr<Node> _aimTransform;         ///< Turned towards the owner's target.

    Ptr<Skill> followTarget;
    Ptr<Node> followSlot;
    Vec3 followOffset = Vec3(0); ///< From the owner's skill root, while the owner looks to the right.
};

} // namespace Zorvan::Game::Earlier
