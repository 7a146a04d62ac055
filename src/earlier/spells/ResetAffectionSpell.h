#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Resets the play count of another spell, so that the other spell can be played again up to its limit.
class ResetAffectionSpell : public Spell {
    ZORVAN_CLASS(ResetAffectionSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Spell> _spell; ///< The spell to reset.
};

} // namespace Zorvan::Game::Earlier
