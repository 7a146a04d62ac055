#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game::Earlier {

/// Lists the spells that one act of a clip plays.
struct AnimationSpellGroup {
    std::vector<Ptr<Spell>> spells;

    static void Describe(RecordBuilder<AnimationSpellGroup>& record);
};

} // namespace Zorvan::Game::Earlier
