#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Plays visual effects in Affect, and stops them in Defect.
class EffectSpell : public Spell {
    ZORVAN_CLASS(EffectSpell, Spell)
public:
    void OnCreate() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<EffectHandler> _effect; ///< If null, OnCreate uses the EffectHandler on this node.
};

} // namespace Zorvan::Game::Earlier
