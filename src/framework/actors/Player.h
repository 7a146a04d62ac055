#pragma once

#include "framework/actors/GameMode.h"

namespace Zorvan::Runtime {

/// Somebody who plays, with what is played and the pawn that is played with. Games derive their own kind.
class Player : public PlainObject {
    ZORVAN_CLASS(Player, PlainObject)
public:
    Ptr<GameMode> gameMode;
    Ptr<Pawn> pawn;
};

} // namespace Zorvan::Runtime
