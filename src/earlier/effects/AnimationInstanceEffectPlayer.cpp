/*
 * Spawns a list of animation clips, at once or after a delay, and keeps track of them so that Stop
 * can end those still alive. Play activates the node, then SpawnInstances walks through the list
 * and Spawn configures each copy from its source. Position and rotation are carried from one
 * source to the next, so the order of the list matters.
 */
#include "earlier/effects/AnimationInstanceEffectPlayer.h"

#include "engine/animation/AnimationClip.h"
#include "engine/core/Describe.h"
#include "engine/scene/Scenes.h"
#include "framework/basics/GeometryFunction.h"
#include "framework/timers/ComponentExtension.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(AnimationEffectSource, effect, animation, rotationType, emitSpace, position, scale, speed, duration,
              autoDestroy, onAnimationStart, onAnimationAct, onAnimationFinish);
ZORVAN_FIELDS(AnimationInstanceEffectPlayer, animations, randomRadius, _playDelay, _zOffset);

void AnimationInstanceEffectPlayer::Play(Vec3 position, const Quat& rotation) {
    GetNode().SetActive(true);
    // A delay of 0.01 seconds or less counts as none, and the clips appear within this call.
    // Otherwise, the lambda holds its own copies of position and rotation, since the caller's
    // rotation may be gone when it runs.
    if (const float delay = _playDelay.Get(); delay > 0.01f)
        ComponentExtension::Invoke(
            *this, [=, this] { SpawnInstances(position, rotation); }, delay);
    else
        SpawnInstances(position, rotation);
}

void AnimationInstanceEffectPlayer::Stop() {
    // Empties the member before the loop, so the loop stays valid even if Dead leads to a change
    // of effectInstances.
    for (AnimationEffect* instance : std::exchange(effectInstances, {}))
        if (instance) instance->Dead();
}

void AnimationInstanceEffectPlayer::SpawnInstances(Vec3 position, Quat rotation) {
    std::erase(effectInstances, nullptr);
    currentSpawnedInstances.clear();
    // Each source starts from the position and rotation of the previous source.
    for (AnimationEffectSource& source : animations) {
        // A source without a template is skipped entirely, so its offset doesn't shift the sources
        // after it.
        if (!source.effect) continue;
        if (source.rotationType == AnimationEffectRotationType::random)
            rotation = RotationZ(Utility::Rand(0.0f, 360.0f));
        else if (source.rotationType == AnimationEffectRotationType::local)
            rotation = source.effect->GetNode().GetRotation();
        // The circle lies around the position reached so far, and z restarts at 0, which drops the
        // z of the caller and of earlier sources.
        if (randomRadius > 0.01f)
            position = Vec3(GeometryFunction::RandomPointInCircle(Vec2(position), Vec2(randomRadius)), 0);
        position += source.position;
        // Adds up along the list if randomRadius is 0: from z 0 with an offset of -0.1 and no z in
        // the sources, the clips get -0.1, -0.2 and so on.
        position.z += _zOffset;
        AnimationEffect& instance = Spawn(source, position, rotation);
        effectInstances.emplace_back(&instance);
        currentSpawnedInstances.emplace_back(&instance);
    }
}

AnimationEffect& AnimationInstanceEffectPlayer::Spawn(AnimationEffectSource& source, Vec3 position,
                                                      const Quat& rotation) {
    const bool isChild = source.emitSpace == EmitSpace::parent || source.emitSpace == EmitSpace::parentOrientation;
    AnimationEffect& instance = Instantiate(*source.effect, position, rotation, isChild ? &GetNode() : nullptr);
    instance.creater = this;
    if (source.animation) instance.SetAnimation(source.animation);
    // A speed of 0.01 or less leaves the instance's speed as it is.
    if (source.speed > 0.01f) instance.SetSpeed(source.speed);
    instance._duration = source.duration;
    instance._autoDestroy = source.autoDestroy;
    // Replaces the template's own scale. For a child, the scale of this node multiplies it.
    instance.GetNode().SetLocalScale(Vec3(source.scale, 1));
    instance.localAnimationStart = {source.onAnimationStart, *this};
    instance.localAnimationAct = {source.onAnimationAct, *this};
    instance.localAnimationFinish = {source.onAnimationFinish, *this};
    return instance;
}

} // namespace Zorvan::Game::Earlier
