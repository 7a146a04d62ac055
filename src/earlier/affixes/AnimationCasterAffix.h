#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/casting/AnimationCaster.h"

namespace Zorvan::Game::Earlier {

/// Replaces the attack clips of the parent skill's AnimationCaster for as long as the affix is attached.
class AnimationCasterAffix : public FunctionAffix {
    ZORVAN_CLASS(AnimationCasterAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override;

private:
    Ptr<AnimationClip> _animation; ///< The new attack clip. If null, the caster keeps its own clip.
    /// Attack clips for certain sprites. If the fighter has one of these sprites, the clip listed here is played
    /// instead of _animation.
    std::vector<SpriteAnimation> _animations;

    Ptr<AnimationCaster> caster; ///< The caster whose clips are replaced, or null.
    /// The caster's attack clip before this affix replaced it. DetachAll restores this clip.
    Ptr<AnimationClip> originAnimation;
    SpriteAnimationMap originAnimationMap;
    bool originRotateSprite = false;
};

} // namespace Zorvan::Game::Earlier
