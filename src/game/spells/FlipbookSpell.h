#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A spell whose play procedure is there from the start and can show effects.
template<class Base> using FlipbookSpell = NativeSpell<WithProcedure<Base, FFlipbookProcedure>>;

} // namespace Zorvan::Game
