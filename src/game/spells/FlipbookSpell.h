#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/spell/SpellCondition.h"

namespace Zorvan::Game {

/// A subclass of the spell class `Base`. Creates the hook that is called when the spell is played. This hook can play
/// effects as well as other spells.
template<class Base> using FlipbookSpell = NativeSpell<WithProcedure<Base, FFlipbookProcedure>>;

} // namespace Zorvan::Game
