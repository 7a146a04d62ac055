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

/// Says how a clip is turned when an AnimationInstanceEffectPlayer spawns it.
enum class AnimationEffectRotationType {
    parent = 0, ///< Keeps the rotation of the play, or of the source before it.
    local = 1,  ///< Takes the template's own rotation.
    random = 2,
};

/// One clip that an AnimationInstanceEffectPlayer spawns. Every instance of it raises these events.
struct AnimationEffectSource {
    Ptr<AnimationEffect> effect;  ///< The template.
    Ptr<AnimationClip> animation; ///< Null leaves the template's clip.
    AnimationEffectRotationType rotationType = AnimationEffectRotationType::parent;
    EmitSpace emitSpace = EmitSpace::world;
    Vec3 position = Vec3(0); ///< From the place of the source before it.
    Vec2 scale = Vec2(1);
    float speed = 1;
    float duration = 1; ///< Seconds that an instance lasts when it does not end with its clip.
    bool autoDestroy = true;
    VoidEvent onAnimationStart;
    IntegerEvent onAnimationAct;
    VoidEvent onAnimationFinish;

    static void Describe(RecordBuilder<AnimationEffectSource>& record);
};

/// Spawns free-standing clips, such as sparks and the flare of a death. They go on when the player itself is gone.
class AnimationInstanceEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(AnimationInstanceEffectPlayer, EffectPlayer)
public:
    std::vector<AnimationEffectSource> animations;
    float randomRadius = 0;                                    ///< How far each instance is scattered.
    std::vector<Ptr<AnimationEffect>> effectInstances;         ///< All instances that were not stopped.
    std::vector<Ptr<AnimationEffect>> currentSpawnedInstances; ///< The instances of the latest play.

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    /// Ends the instances. A play that still waits for its delay takes place all the same.
    void Stop() override;

private:
    RandFloat _playDelay; ///< Seconds.
    float _zOffset = -0.1f;

    void SpawnInstances(Vec3 position, Quat rotation);
    AnimationEffect& Spawn(AnimationEffectSource& source, Vec3 position, const Quat& rotation);
};

} // namespace Zorvan::Game::Earlier
