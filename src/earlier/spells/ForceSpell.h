#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Pushes the target away from the spell's node, or pulls it closer.
class ForceSpell : public Spell {
    ZORVAN_CLASS(ForceSpell, Spell)
public:
    using Spell::Affect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    RandFloat _force;           ///< How strong the push is. A negative force pulls the target.
    float _distanceScale = 1;   ///< The force is multiplied by this factor. 0 has the same effect as 1.
    Ptr<EffectHandler> _effect; ///< Content may set it, but nothing uses it.
};

} // namespace Zorvan::Game::Earlier
