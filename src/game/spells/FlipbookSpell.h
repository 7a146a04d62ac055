#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// Gives a spell a hook that exists from the start and can play effects.
template<class Base> using FlipbookSpell = NativeSpell<WithProcedure<Base, FFlipbookProcedure>>;

} // namespace Zorvan::Game
