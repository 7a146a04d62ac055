#pragma once

#include <functional>
#include <vector>

#include "earlier/Forward.h"
#include "framework/actors/Controller.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Runtime {
class KinematicMovement;
}

namespace Zorvan::Game::Earlier {

class Friend;

/// Scripts a scene for one pawn, whose controller loads and then plays it.
class Dramatic : public PlayableComponent {
    ZORVAN_CLASS(Dramatic, PlayableComponent)
public:
    virtual Pawn* GetPawn() const { return nullptr; }
    virtual void SetPawn(Pawn* value) {}
    virtual void Load() {}
};

/// Scripts a scene for a friend.
class FriendDramatic : public Dramatic {
    ZORVAN_CLASS(FriendDramatic, Dramatic)
public:
    Ptr<Friend> friendPawn;

    Pawn* GetPawn() const override;
    /// A pawn that is no friend counts as none.
    void SetPawn(Pawn* value) override;
};

/// Walks the friend along the home room's welcome path, at whose end the welcome conversation begins.
class WelcomeFriendDramatic : public FriendDramatic {
    ZORVAN_CLASS(WelcomeFriendDramatic, FriendDramatic)
public:
    void Load() override;
    void Play() override;

private:
    std::vector<Ptr<Node>> movePath;
};

/// Walks a friend to a point or along a path, and turns it towards whom it looks at.
class DramaticAIController : public AIController {
    ZORVAN_CLASS(DramaticAIController, AIController)
public:
    Ptr<Dramatic> dramatic; ///< The one on its node when content names none.
    Ptr<Friend> pawn;
    bool moving = false;      ///< A walk is under way.
    bool movingAhead = false; ///< The friend aims along its walk.

    void OnCreate() override;
    void OnPossess() override;
    void OnFrame() override;
    virtual void Construct() {}
    virtual void Init();
    virtual void SetMoveSpeed(float value) {}
    virtual bool CheckAttackRange(float offset) const { return false; }
    /// Plays the script, if there is one.
    void StartControl();

    void MoveTo(Vec3 position, bool ahead);
    /// Walks there, and calls the action on arrival and on each later one, until another takes its place.
    void MoveToThen(Vec3 position, bool ahead, std::function<void()> moveFinished);
    void StopMove() { moving = false; }
    /// Walks to each node in turn, and then calls the action, which may be empty.
    void MoveAlongPath(std::vector<Ptr<Node>> path, std::function<void()> movePathFinished);
    void MoveNextPath();
    void AimTarget();

private:
    float _stopDistance = 0.1f; ///< Nearer than this, it has arrived.
    Ptr<KinematicMovement> _movement;
    Vec3 moveTargetPosition = Vec3(0);
    std::function<void()> moveFinishedDelegate, movePathFinishedDelegate;
    std::vector<Ptr<Node>> movePath;
    std::size_t nextPathPoint = 0;

    void Walk();
};

} // namespace Zorvan::Game::Earlier
