#pragma once

#include "engine/scene/Node.h"
#include "journey/Dangers.h"

namespace Zorvan::Game::Earlier {

class BattleGameMode;
class Hero;
class PickupBuilding;
class Room;

/// The dangers of a fight in the earlier game.
class EarlierDangers final : public Dangers {
    void Spot() override;
};

/// Plays a run with stick, buttons and mouse: it keeps away from danger and casts its spells in turn, takes something
/// from a chest of every room, follows the lessons, and passes the gate that leads deeper.
class Runner {
public:
    /// Gives the input of the next frame.
    void Decide();
    /// Heals a living hero who is close to death, and returns whether it has.
    static bool Rescue();

private:
    EarlierDangers dangers;
    float fightSeconds = 0;
    int frames = 0;
    int offersTaken = 0;
    Ptr<PickupBuilding> visitedShop;

    void Fight(const Hero& hero);
    void Choose(const BattleGameMode& battle);
    /// Returns the chest or the gate to go to, or null.
    PickupBuilding* FindGoal(const Room& room) const;
};

} // namespace Zorvan::Game::Earlier
