#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Lets another spell count its plays anew.
class ResetAffectionSpell : public Spell {
    ZORVAN_CLASS(ResetAffectionSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Spell> _spell;
};

} // namespace Zorvan::Game::Earlier
