#pragma once

#include <vector>

#include "earlier/effects/EffectPlayer.h"
#include "earlier/emitters/EmitSpace.h"
#include "framework/basics/RandRange.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan {
class AnimationClip;
}
namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

/// The rotation of a clip that an AnimationInstanceEffectPlayer spawns.
enum class AnimationEffectRotationType {
    parent = 0, ///< The rotation of the previous clip in the list. For the first clip, the rotation given to Play.
    local = 1,  ///< The rotation of the effect's template.
    random = 2,
};

/// One clip that an AnimationInstanceEffectPlayer spawns. All instances of the clip share the events of this record.
struct AnimationEffectSource {
    Ptr<AnimationEffect> effect;  ///< The template to copy.
    Ptr<AnimationClip> animation; ///< The clip to play. If null, the template's own clip.
    AnimationEffectRotationType rotationType = AnimationEffectRotationType::parent;
    EmitSpace emitSpace = EmitSpace::world;
    /// Offset from the position of the previous clip in the list. For the first clip, from the position given to Play.
    Vec3 position = Vec3(0);
    Vec2 scale = Vec2(1);
    float speed = 1;
    float duration = 1;      ///< Seconds that an instance lasts if autoDestroy is false.
    bool autoDestroy = true; ///< If true, an instance is destroyed when its clip ends.
    VoidEvent onAnimationStart;
    IntegerEvent onAnimationAct;
    VoidEvent onAnimationFinish;

    static void Describe(RecordBuilder<AnimationEffectSource>& record);
};

/// Spawns animation clips such as sparks or the flare of a death. Clips that are not attached to this node play on even
/// if this component is destroyed.
class AnimationInstanceEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(AnimationInstanceEffectPlayer, EffectPlayer)
public:
    std::vector<AnimationEffectSource> animations;
    float randomRadius = 0; ///< Radius in units within which each instance is placed at random.
    std::vector<Ptr<AnimationEffect>> effectInstances; ///< All spawned instances that still play. Stop ends them.
    std::vector<Ptr<AnimationEffect>> currentSpawnedInstances; ///< The instances that the latest play has spawned.

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    /// Ends all spawned instances. Instances that are still waiting for _playDelay will appear nevertheless.
    void Stop() override;

private:
    RandFloat _playDelay; ///< Seconds between Play and the first instance.
    float _zOffset = -0.1f;

    void SpawnInstances(Vec3 position, Quat rotation);
    AnimationEffect& Spawn(AnimationEffectSource& source, Vec3 position, const Quat& rotation);
};

} // namespace Zorvan::Game::Earlier
