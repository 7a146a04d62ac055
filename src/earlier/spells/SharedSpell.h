#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Does nothing but hold stats that other spells borrow.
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
