#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "engine/animation/AnimationPlayer.h"

namespace Zorvan::Game::Earlier {

/// Shakes a node from side to side. If the effect is played again during a shake, the duration starts again from the
/// beginning.
class HitShakeEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(HitShakeEffectPlayer, EffectPlayer)
public:
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;

private:
    Ptr<Node> _node; ///< The node to shake. If null, this component's own node.
    AnimationUpdateMode _updateMode = AnimationUpdateMode::Normal;
    float _shakeDuration = 0.5f; ///< Seconds.
    float _shakeSpan = 0.1f;     ///< Seconds between two jolts.
    float _shakeStrength = 0.1f; ///< How far the first jolt moves the node, in units.
    float _shakeAttenuate = 0;   ///< How much weaker each jolt is than the previous one, in units.

    float playTime = 0;
    RoutineHandle shakeTask;

    Routine Shake(Ptr<Node> node);
};

} // namespace Zorvan::Game::Earlier
