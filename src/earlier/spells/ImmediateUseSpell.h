#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Plays the spell of another of its owner's items, or uses that skill at once when it has none.
class ImmediateUseSpell : public Spell {
    ZORVAN_CLASS(ImmediateUseSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    SpellSourceTarget _skillSource;
    bool isPlaying = false; ///< See ChainGuard.
};

} // namespace Zorvan::Game::Earlier
