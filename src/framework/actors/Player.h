#pragma once

#include "framework/actors/GameMode.h"

namespace Zorvan::Runtime {

/// A player, with the present game mode and the pawn that the player controls. Each game derives its own class.
class Player : public PlainObject {
    ZORVAN_CLASS(Player, PlainObject)
public:
    Ptr<GameMode> gameMode;
    Ptr<Pawn> pawn;
};

} // namespace Zorvan::Runtime
