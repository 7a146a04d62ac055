#pragma once

#include <string>

#include "earlier/spells/SpeedControlSpell.h"

namespace Zorvan {
class AnimationClip;
class Animator;
class OverrideController;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Swaps a clip of an animator and sets its speed parameter, for as long as it is applied.
class AnimationSpell : public SpeedControlSpell {
    ZORVAN_CLASS(AnimationSpell, SpeedControlSpell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Animator> _animator;       ///< Null stands for the one on its node.
    Ptr<AnimationClip> _animation; ///< Without one it swaps nothing.
    std::string _animationKey;     ///< The name of the clip that it replaces; empty for the controller's first.
    std::string _speedKey;         ///< Empty for the parameter "speed".

    int speedId = 0;
    Ptr<OverrideController> animatorOverrider;
    std::string replacedName;
    float originSpeed = 0;
    bool affecting = false;
};

} // namespace Zorvan::Game::Earlier
