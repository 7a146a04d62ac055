/*
 * Swaps attack clips into an AnimationCaster and later puts the saved ones back. Attach takes the
 * snapshot, Detach restores the clips but keeps the caster, and DetachAll also restores the sprite
 * rotation and forgets the caster.
 */
#include "earlier/affixes/AnimationCasterAffix.h"

#include "earlier/skills/Skill.h"
#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AnimationCasterAffix, _animation, _animations);

void AnimationCasterAffix::Attach(Skill* newParent) {
    FunctionAffix::Attach(newParent);
    AnimationCaster* found = parent ? Cast<AnimationCaster>(parent->GetCaster()) : nullptr;
    if (!found) return;
    // Saves the originals once per caster. Otherwise, attaching again to the same caster would
    // save this affix's own clips as the originals.
    if (caster != found) {
        DetachAll();
        caster = found;
        originAnimation = caster->animation;
        originAnimationMap = caster->animations;
        originRotateSprite = caster->rotateSprite;
    }
    caster->animations.Add(_animations);
    caster->ApplyAnimation();

    // The caster's map may hold entries from elsewhere, so the lookup uses a map filled only from
    // _animations.
    SpriteAnimationMap own;
    own.Add(_animations);
    if (_animation && !own.Find(caster->GetOwner())) caster->animation = _animation;
    caster->ApplySpeed();
}

void AnimationCasterAffix::Detach(Skill*) {
    if (!caster) return;
    if (_animation) caster->animation = originAnimation;
    caster->animations = originAnimationMap;
}

void AnimationCasterAffix::DetachAll() {
    if (!caster) return;
    Detach(parent);
    caster->animation = originAnimation;
    caster->rotateSprite = originRotateSprite;
    caster->ApplySpeed();
    caster = nullptr;
}

} // namespace Zorvan::Game::Earlier
