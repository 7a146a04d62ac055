#pragma once

#include "earlier/characters/Character.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class DramaticAIController;
class Friend;
class RoleInfo;

/// The movement of a Friend. Characters, blocks and walls stop it.
class FriendMovement : public KinematicMovement {
    ZORVAN_CLASS(FriendMovement, KinematicMovement)
public:
    /// Sets the layers that stop the friend: characters, blocks and walls.
    void Init(Friend& owner);
};

/// A visitor at the player's home, who welcomes new players. She flies in, plays her scripted scene, looks at the
/// player's role when it is near, and flies out.
class Friend : public HomeCharacter {
    ZORVAN_CLASS(Friend, HomeCharacter)
public:
    Ptr<RoleInfo> roleInfo;
    float moveSpeed = 1;
    float lookTargetDistance = 2; ///< How near the player's role must be for the friend to look at it, in units.
    /// The friend's AI. If content sets none, the controller on this node is used.
    Ptr<DramaticAIController> dramaticAIController;
    Ptr<Node> aimTarget; ///< What the friend looks at. May be null.

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override { UpdateAnimation(); }
    /// Starts the arrival. Without a fly-in effect, the scripted scene begins at once.
    void Init() override;
    virtual void UpdateAnimation();
    virtual void Kill() { GetNode().Destroy(); }
    void StartControl();
    void ResetFaceDirection();
    float GetSqrLookTargetDistance() const { return lookTargetDistance * lookTargetDistance; }

    void FlyIn();
    /// Plays the departure. The friend is destroyed when the effect ends.
    void FlyOut();
    void FlyInFinished(int);
    void FlyOutFinished(int) { SetModelVisible(false); }
    void FlyOutStopped() { Kill(); }

private:
    float _idleSpeed = 1, _runSpeedScale = 1;
    /// The direction that the friend faces while she looks at nobody. Negative is left.
    float _defaultFaceDirection = 1;
    Ptr<AnimationInstanceEffectPlayer> _flyInEffect, _flyOutEffect;
    Ptr<FriendMovement> _movement;
};

} // namespace Zorvan::Game::Earlier
