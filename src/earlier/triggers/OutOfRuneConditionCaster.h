#pragma once

#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan::Game::Earlier {

/// Casts when one of the hero's runes has run out.
class OutOfRuneConditionCaster : public ConditionCaster {
    ZORVAN_CLASS(OutOfRuneConditionCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    void CastForRune() { Answer(); }
};

} // namespace Zorvan::Game::Earlier
