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

/// Any living figure, at home or in a fight: a picture that faces left or right, and a body that walls stop.
class Character : public Pawn {
    ZORVAN_CLASS(Character, Pawn)
public:
    SpriteModel model;
    Ptr<Node> body; ///< The node that is turned over when it faces left.
    CollisionGroup collisionGroup = CollisionGroup::None;
    float faceDirection = 1;        ///< It faces left while this is negative.
    Ptr<BodyCollider> bodyCollider; ///< May be null.
    Ptr<BodyTrigger> bodyTrigger;   ///< May be null.
    int playerId = 0;               ///< The place of its player among the game's players.

    void OnCreate() override;
    /// Whoever spawns it calls this once.
    virtual void Init();
    /// Returns the player that it belongs to. That is null before Init.
    GamePlayer* GetPlayer() const;
    /// Returns its controller if a player steers it, and else null.
    CharacterPlayerController* GetPlayerController() const;

    virtual Vec2 GetAimDirection() const { return _aimDirection; }
    /// Also makes it face that way, unless the direction points straight up or down.
    virtual void SetAimDirection(Vec2 value);
    /// Turns a node the way that it faces. Null stands for its body.
    virtual void UpdateFaceDirection(Node* transform = nullptr);
    virtual void SetModelVisible(bool value) { model.SetEnabled(value); }

    // Its body collider calls these.

    virtual void EnterWall(Wall& wall) {}
    virtual void ExitWall(Wall& wall) {}

protected:
    /// Returns half a turn about the up axis, or no turn.
    static Quat Facing(bool isLeft) { return isLeft ? Quat(0, 0, 1, 0) : Quat(1, 0, 0, 0); }

private:
    Vec2 _aimDirection = Vec2(1, 0);
    Ptr<GamePlayer> _player;
};

/// The base of the figures at home, which never fight.
class HomeCharacter : public Character {
    ZORVAN_CLASS(HomeCharacter, Character)
};

} // namespace Zorvan::Game::Earlier
