#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/SpriteModel.h"
#include "framework/actors/Pawn.h"
#include "game/common/CollisionGroup.h"

namespace Zorvan::Game::Earlier {

class BodyCollider;
class BodyTrigger;
class CharacterPlayerController;
class GamePlayer;
class Wall;

/// A living figure, at the home base or in a fight. It has a sprite that faces left or right, and a solid shape that
/// walls stop.
class Character : public Pawn {
    ZORVAN_CLASS(Character, Pawn)
public:
    SpriteModel model;
    Ptr<Node> body; ///< The node that is turned around when the character looks to the left.
    CollisionGroup collisionGroup = CollisionGroup::None;
    float faceDirection = 1;        ///< Negative while the character looks to the left.
    Ptr<BodyCollider> bodyCollider; ///< The character's solid shape. May be null.
    Ptr<BodyTrigger> bodyTrigger;   ///< Detects fighters that touch the character. May be null.
    int playerId = 0;               ///< The index of the character's player in the list of players.

    void OnCreate() override;
    /// Prepares the character. The code that spawns the character must call this once.
    virtual void Init();
    /// Returns the controller if a player controls the character, and otherwise null.
    CharacterPlayerController* GetPlayerController() const;

    virtual Vec2 GetAimDirection() const { return _aimDirection; }
    /// Sets the direction in which the character aims. The character also looks to that side, unless the direction
    /// points straight up or down.
    virtual void SetAimDirection(Vec2 value);
    /// Turns a node to the side to which the character looks. If `transform` is null, turns the node `body`.
    virtual void UpdateFaceDirection(Node* transform = nullptr);
    virtual void SetModelVisible(bool value) { model.SetEnabled(value); }

    // Called by the character's BodyCollider.

    virtual void EnterWall(Wall& wall) {}
    virtual void ExitWall(Wall& wall) {}

protected:
    /// Returns a rotation of 180 degrees around the vertical axis if isLeft is true, and otherwise no rotation.
    static Quat Facing(bool isLeft) { return isLeft ? Quat(0, 0, 1, 0) : Quat(1, 0, 0, 0); }

private:
    Vec2 _aimDirection = Vec2(1, 0);
    Ptr<GamePlayer> _player; ///< Written, but never read.
};

/// The base of characters at the home base, which never fight.
class HomeCharacter : public Character {
    ZORVAN_CLASS(HomeCharacter, Character)
};

} // namespace Zorvan::Game::Earlier
