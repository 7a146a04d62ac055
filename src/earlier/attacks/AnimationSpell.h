#pragma once

#include <string>

#include "earlier/spells/SpeedControlSpell.h"

namespace Zorvan {
class AnimationClip;
class Animator;
class OverrideController;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// A spell that replaces a clip of an animator and changes the animator's speed, until the spell ends.
class AnimationSpell : public SpeedControlSpell {
    ZORVAN_CLASS(AnimationSpell, SpeedControlSpell)
public:
    void Init() override;
    using Spell::Affect;
    using Spell::Defect;
    void Affect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;
    void Defect(Skill* target, Vec3 position, const Quat& rotation, Vec3 scale) override;

private:
    Ptr<Animator> _animator;       ///< If null, the animator on this node is used.
    Ptr<AnimationClip> _animation; ///< If null, no clip is replaced.
    /// The name of the clip to replace. If empty, the animator controller's first clip is replaced.
    std::string _animationKey;
    /// The name of the animator parameter that sets the speed. If empty, the parameter "speed" is used.
    std::string _speedKey;

    int speedId = 0;
    Ptr<OverrideController> animatorOverrider;
    std::string replacedName;
    float originSpeed = 0;
    bool affecting = false;
};

} // namespace Zorvan::Game::Earlier
