#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Stuns the target while the spell lasts. Has no effect on bosses.
class StunSpell : public Spell {
    ZORVAN_CLASS(StunSpell, Spell)
public:
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ref<IntProperty> stunData = MakeRef<IntProperty>(1);
};

} // namespace Zorvan::Game::Earlier
