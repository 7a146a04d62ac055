/*
 * Publishes authored stats for other spells to borrow. Init stores a new node for each stat in
 * spellProp under its key, where Spell::InitSharedProperties of a borrowing spell looks it up.
 */
#include "earlier/spells/SharedSpell.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(SharedSpell, _intProperties, _floatProperties, _randIntProperties, _randFloatProperties);

void SharedSpell::Init() {
    Spell::Init();
    const auto publish = [this](auto& properties) {
        for (auto& property : properties) spellProp->SetItem(property.key, property.Get().NewNode());
    };
    publish(_intProperties);
    publish(_floatProperties);
    publish(_randIntProperties);
    publish(_randFloatProperties);
}

} // namespace Zorvan::Game::Earlier
