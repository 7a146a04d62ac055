#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan::Game::Earlier {

/// Keeps a bullet or a servant at its owner's side, looking in the same direction as the owner.
class FaceFollowMovement : public Movement {
    ZORVAN_CLASS(FaceFollowMovement, Movement)
public:
    void OnStart() override;
    void OnFrame() override;

private:
    /// The node follows its owner. For each unit of distance to its place beside the owner, the node moves this much
    /// faster.
    float _distanceAcceleration = 0;
    Ptr<Node> _faceTransform; ///< This node is mirrored while the owner looks to the left.
    Ptr<Node> _aimTransform;  ///< This node is turned towards the owner's target.

    Ptr<Skill> followTarget;
    Ptr<Node> followSlot;
    /// The position relative to the owner's skill root, while the owner looks to the right.
    Vec3 followOffset = Vec3(0);
};

} // namespace Zorvan::Game::Earlier
