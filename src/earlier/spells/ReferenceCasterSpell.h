#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Lets another caster cast for as long as it is applied.
class ReferenceCasterSpell : public Spell {
    ZORVAN_CLASS(ReferenceCasterSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Caster> _referenceCaster; ///< The spell's own caster is ignored here.

    bool HasOtherCaster() const;
};

} // namespace Zorvan::Game::Earlier
