#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Pushes its target away from itself, or pulls it in.
class ForceSpell : public Spell {
    ZORVAN_CLASS(ForceSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    RandFloat _force;           ///< A negative one pulls.
    float _distanceScale = 1;   ///< A factor for the force; 0 stands for 1.
    Ptr<EffectHandler> _effect; ///< Content may keep an effect here; the spell does not play it.
};

} // namespace Zorvan::Game::Earlier
