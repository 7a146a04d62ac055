#pragma once

#include <vector>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan {
template<class R> class RecordBuilder;
}

namespace Zorvan::Game::Earlier {

/// The spells that an animation clip plays when it calls SkillAnimationEvent::Act.
struct AnimationSpellGroup {
    std::vector<Ptr<Spell>> spells;

    static void Describe(RecordBuilder<AnimationSpellGroup>& record);
};

} // namespace Zorvan::Game::Earlier
