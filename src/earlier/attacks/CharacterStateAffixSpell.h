#pragma once

#include "earlier/spells/Spell.h"
#include "earlier/triggers/CharacterPercentCompare.h"

namespace Zorvan::Game::Earlier {

/// Attaches its skill's property affix to the target, but only if the comparison of the target's health or mana with a
/// threshold is true. The affix is detached when the spell ends.
class CharacterStateAffixSpell : public Spell {
    ZORVAN_CLASS(CharacterStateAffixSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    CharacterPercentCompare _stateCompare;
};

} // namespace Zorvan::Game::Earlier
