#pragma once

#include "tree/spell/Spell.h"

namespace Zorvan::Game {

/// The base of the sources of what is only seen or heard.
class EffectSourceBranch : public SpellSourceBranch {
    ZORVAN_CLASS(EffectSourceBranch, SpellSourceBranch)
};

} // namespace Zorvan::Game
