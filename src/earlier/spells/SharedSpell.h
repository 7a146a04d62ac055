#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Holds stats that other spells of the same fighter use. It has no effect of its own.
class SharedSpell : public Spell {
    ZORVAN_CLASS(SharedSpell, Spell)
public:
    void Init() override;

private:
    std::vector<AuthoredProperty<int>> _intProperties;
    std::vector<AuthoredProperty<float>> _floatProperties;
    std::vector<AuthoredProperty<RandInt>> _randIntProperties;
    std::vector<AuthoredProperty<RandFloat>> _randFloatProperties;
};

} // namespace Zorvan::Game::Earlier
