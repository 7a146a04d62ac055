#pragma once

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts its spell whenever one of the hero's runes has run out. A rune is an item that lasts for a limited time.
class OutOfRuneConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(OutOfRuneConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void CastForRune() { Answer(); }
};

} // namespace Zorvan::Game::Earlier
