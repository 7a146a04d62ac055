/*
 * Shakes a node sideways in jolts that grow weaker, then puts it back at its rest position.
 */
#include "earlier/effects/HitShakeEffectPlayer.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HitShakeEffectPlayer, _node, _updateMode, _shakeDuration, _shakeSpan, _shakeStrength, _shakeAttenuate);

void HitShakeEffectPlayer::Play(Vec3, const Quat&) {
    playTime = 0;
    // A running shake only gets its timer reset. A second routine would take the displaced
    // position as its rest position and leave the node there.
    if (!shakeTask.IsRunning()) StartRoutine(shakeTask, Shake(_node ? _node.Get() : &GetNode()));
}

Routine HitShakeEffectPlayer::Shake(Ptr<Node> node) {
    const Vec3 rest = node->GetLocalPosition();
    float strength = _shakeStrength, side = 1;
    for (float sinceJolt = 0; node && playTime < _shakeDuration; co_await NextFrame()) {
        const float delta = _updateMode == AnimationUpdateMode::Unscaled ? Time::GetUnscaledDelta() : Time::GetDelta();
        playTime += delta;
        sinceJolt += delta;
        if (sinceJolt <= _shakeSpan) continue;
        sinceJolt = 0;
        // With a strength of 0.3 and an attenuation of 0.1, the offsets are 0.3, -0.2, 0.1 and
        // then 0.
        node->SetLocalPosition(rest + Vec3(strength * side, 0, 0));
        side = -side;
        strength = std::max(strength - _shakeAttenuate, 0.0f);
    }
    if (node) node->SetLocalPosition(rest);
}

} // namespace Zorvan::Game::Earlier
