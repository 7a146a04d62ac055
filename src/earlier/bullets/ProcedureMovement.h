#pragma once

#include "earlier/Forward.h"
#include "framework/movement/Movement.h"

namespace Zorvan {
class CapsuleCollider;
}

namespace Zorvan::Game::Earlier {

// Small movements for procedures, servants and their pictures, which run by themselves.

/// Returns the point after one frame of following a goal, faster the further it lags behind. Within 0.1 it stays.
Vec2 FollowGoal(Vec2 point, Vec2 goal, float speed, float distanceAcceleration);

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

/// Turns a procedure once, as its owner's body is turned.
class OwnerFaceMovement : public Movement {
    ZORVAN_CLASS(OwnerFaceMovement, Movement)
public:
    void OnStart() override;
};

/// Keeps a procedure on the one that has emitted it, and ends it with that one.
class ProcedureInheritMovement : public Movement {
    ZORVAN_CLASS(ProcedureInheritMovement, Movement)
public:
    void Init(ProcedureNode& procedure);
    void OnFrame() override;

private:
    Ptr<ProcedureNode> localProcedure, parentProcedure;
    bool hasParent = false;
};

} // namespace Zorvan::Game::Earlier
