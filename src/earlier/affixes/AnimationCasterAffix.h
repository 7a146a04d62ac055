#pragma once

#include "earlier/affixes/Affix.h"
#include "earlier/casting/AnimationCaster.h"

namespace Zorvan::Game::Earlier {

/// Gives the animation caster of its parent other clips for as long as it is attached.
class AnimationCasterAffix : public FunctionAffix {
    ZORVAN_CLASS(AnimationCasterAffix, FunctionAffix)
public:
    void Attach(Skill* newParent) override;
    void Detach(Skill* oldParent) override;
    void DetachAll() override;

private:
    Ptr<AnimationClip> _animation;            ///< Null keeps the caster's own clip.
    std::vector<SpriteAnimation> _animations; ///< For owners with one of these pictures they go before _animation.

    Ptr<AnimationCaster> caster; ///< The caster whose originals it keeps, or null.
    Ptr<AnimationClip> originAnimation;
    SpriteAnimationMap originAnimationMap;
    bool originRotateSprite = false;
};

} // namespace Zorvan::Game::Earlier
