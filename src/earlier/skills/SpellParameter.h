#pragma once

#include <string>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// A spell of an item or a monster, with the name by which descriptions and monster AIs find it.
struct SpellParameter {
    std::string key;
    Ptr<Spell> spell;

    static void Describe(RecordBuilder<SpellParameter>& record);
};

} // namespace Zorvan::Game::Earlier
