#pragma once

#include "earlier/spells/Spell.h"

namespace Zorvan::Game::Earlier {

/// Plays effects, which end when it is withdrawn.
class EffectSpell : public Spell {
    ZORVAN_CLASS(EffectSpell, Spell)
public:
    void OnCreate() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<EffectHandler> _effect; ///< Null stands for the one on its node.
};

} // namespace Zorvan::Game::Earlier
