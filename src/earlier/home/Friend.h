#pragma once

#include "earlier/characters/Character.h"
#include "framework/movement/KinematicMovement.h"

namespace Zorvan::Game::Earlier {

class AnimationInstanceEffectPlayer;
class DramaticAIController;
class Friend;
class RoleInfo;

/// Walks a friend around characters, blocks and walls.
class FriendMovement : public KinematicMovement {
    ZORVAN_CLASS(FriendMovement, KinematicMovement)
public:
    /// Lets characters, blocks and walls stop it.
    void Init(Friend& owner);
};

/// Visits the player at home. She flies in, plays her script, looks at the player's figure when that is near, and flies
/// out.
class Friend : public HomeCharacter {
    ZORVAN_CLASS(Friend, HomeCharacter)
public:
    Ptr<RoleInfo> roleInfo;
    float moveSpeed = 1;
    float lookTargetDistance = 2;
    Ptr<DramaticAIController> dramaticAIController; ///< The one on its node when content names none.
    Ptr<Node> aimTarget;                            ///< Whom it looks at. May be null.

    void OnCreate() override;
    void OnStart() override;
    void OnFrame() override { UpdateAnimation(); }
    /// Flies in, or begins its script at once when it has no such effect.
    void Init() override;
    virtual void UpdateAnimation();
    virtual void Kill() { GetNode().Destroy(); }
    void StartControl();
    void ResetFaceDirection();
    float GetSqrLookTargetDistance() const { return lookTargetDistance * lookTargetDistance; }

    void FlyIn();
    /// Flies out. The friend is destroyed at the end of the effect.
    void FlyOut();
    void FlyInFinished(int);
    void FlyOutFinished(int) { SetModelVisible(false); }
    void FlyOutStopped() { Kill(); }

private:
    float _idleSpeed = 1, _runSpeedScale = 1;
    float _defaultFaceDirection = 1; ///< The way that it faces while it looks at nobody.
    Ptr<AnimationInstanceEffectPlayer> _flyInEffect, _flyOutEffect;
    Ptr<FriendMovement> _movement;
};

} // namespace Zorvan::Game::Earlier
