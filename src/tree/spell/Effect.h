#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// Base class for components that create visual effects and sounds.
class EffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EffectSourceBranch, SpellSourceBranch)
};

} // namespace Zorvan::Game
