#pragma once

#include "earlier/spells/Spell.h"
#include "earlier/triggers/CharacterPercentCompare.h"

namespace Zorvan::Game::Earlier {

/// Attaches the property affix of its skill to the target if the target's health or mana meets a condition, such as
/// "below 30 percent". The affix is detached when the spell ends.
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
