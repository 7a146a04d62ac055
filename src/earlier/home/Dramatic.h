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

/// The base of short scripted scenes for one character. The character's controller calls Load and then Play.
class Dramatic : public PlayableComponent {
    ZORVAN_CLASS(Dramatic, PlayableComponent)
public:
    /// Returns the character that acts in the scene. Nothing calls this.
    virtual Pawn* GetPawn() const { return nullptr; }
    virtual void SetPawn(Pawn* value) {}
    virtual void Load() {}
};

/// The base of scripted scenes for a Friend.
class FriendDramatic : public Dramatic {
    ZORVAN_CLASS(FriendDramatic, Dramatic)
public:
    Ptr<Friend> friendPawn;

    Pawn* GetPawn() const override;
    /// Sets the friend that acts in the scene. A pawn that isn't a Friend is stored as null.
    void SetPawn(Pawn* value) override;
};

/// Makes the friend walk along the welcome path of the home base. The welcome conversation starts when she arrives.
class WelcomeFriendDramatic : public FriendDramatic {
    ZORVAN_CLASS(WelcomeFriendDramatic, FriendDramatic)
public:
    void Load() override;
    void Play() override;

private:
    std::vector<Ptr<Node>> movePath;
};

/// Makes a friend at home walk to a point or along a path, and look at the player's role.
class DramaticAIController : public AIController {
    ZORVAN_CLASS(DramaticAIController, AIController)
public:
    Ptr<Dramatic> dramatic; ///< The scene to play. If content doesn't set it, the one on this node is used.
    Ptr<Friend> pawn;
    bool moving = false;      ///< True while the friend walks.
    bool movingAhead = false; ///< If true, the friend faces the walking direction.

    void OnCreate() override;
    void OnPossess() override;
    void OnFrame() override;
    /// Does nothing, and nothing calls it.
    virtual void Construct() {}
    virtual void Init();
    /// Does nothing, and nothing calls it.
    virtual void SetMoveSpeed(float value) {}
    /// Always returns false. Nothing calls this.
    virtual bool CheckAttackRange(float offset) const { return false; }
    /// Plays the scripted scene, if there is one.
    void StartControl();

    void MoveTo(Vec3 position, bool ahead);
    /// Walks to the position and then calls moveFinished. That action is also called after later walks, until it is
    /// replaced.
    void MoveToThen(Vec3 position, bool ahead, std::function<void()> moveFinished);
    /// Ends the walk. Nothing calls this.
    void StopMove() { moving = false; }
    /// Walks to each node in turn, and then calls the action, which may be empty.
    void MoveAlongPath(std::vector<Ptr<Node>> path, std::function<void()> movePathFinished);
    void MoveNextPath();
    void AimTarget();

private:
    float _stopDistance = 0.1f; ///< The friend stops walking when the target is nearer than this distance, in units.
    Ptr<KinematicMovement> _movement;
    Vec3 moveTargetPosition = Vec3(0);
    std::function<void()> moveFinishedDelegate, movePathFinishedDelegate;
    std::vector<Ptr<Node>> movePath;
    std::size_t nextPathPoint = 0;

    void Walk();
};

} // namespace Zorvan::Game::Earlier
