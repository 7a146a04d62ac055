#pragma once

#include "earlier/affixes/SourceTarget.h"
#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Plays a spell of another item that the same fighter has. If the item has no such spell, uses the whole item at once.
class ImmediateUseSpell : public Spell {
    ZORVAN_CLASS(ImmediateUseSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    SpellSourceTarget _skillSource; ///< Names an item of the same fighter, and the spell of that item to play.
    /// True while the spell is playing. A ChainGuard sets it, so that the spell can't trigger itself.
    bool isPlaying = false;
};

} // namespace Zorvan::Game::Earlier
