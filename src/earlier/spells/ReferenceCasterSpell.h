#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Starts another caster in Affect, and stops it in Defect.
class ReferenceCasterSpell : public Spell {
    ZORVAN_CLASS(ReferenceCasterSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Caster> _referenceCaster; ///< The caster to start. Ignored if it is the spell's own caster.

    bool HasOtherCaster() const;
};

} // namespace Zorvan::Game::Earlier
