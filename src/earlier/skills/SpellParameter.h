#pragma once

#include <string>

#include "earlier/Forward.h"
#include "engine/core/Object.h"

namespace Zorvan::Game::Earlier {

/// Gives one of the spells of an item or of a monster's skill the name by which descriptions and minds find it.
struct SpellParameter {
    std::string key;
    Ptr<Spell> spell;

    static void Describe(RecordBuilder<SpellParameter>& record);
};

} // namespace Zorvan::Game::Earlier
