#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "engine/animation/AnimationPlayer.h"

namespace Zorvan::Game::Earlier {

/// Shakes a node from side to side. Playing it again while it shakes makes the shake last longer.
class HitShakeEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(HitShakeEffectPlayer, EffectPlayer)
public:
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Node> _node; ///< Null stands for its own node.
    AnimationUpdateMode _updateMode = AnimationUpdateMode::Normal;
    float _shakeDuration = 0.5f; ///< Seconds.
    float _shakeSpan = 0.1f;     ///< Seconds between two jolts.
    float _shakeStrength = 0.1f; ///< The width of the first jolt.
    float _shakeAttenuate = 0;   ///< How much narrower each further jolt is.

    float playTime = 0;
    RoutineHandle shakeTask;

    Routine Shake(Ptr<Node> node);
};

} // namespace Zorvan::Game::Earlier
