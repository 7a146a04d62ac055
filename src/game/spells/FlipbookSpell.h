#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A subclass of the spell class `Base` that creates its own play hook. The hook can also play effects.
template<class Base> using FlipbookSpell = NativeSpell<WithProcedure<Base, FFlipbookProcedure>>;

} // namespace Zorvan::Game
