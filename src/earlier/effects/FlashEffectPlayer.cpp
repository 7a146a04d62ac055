/*
 * Drives the flash strength of a model's material from a curve. OnCreate connects the curve's
 * values and its end to the material, Play sets the color and restarts the curve, and Stop sets
 * the strength back to 0.
 */
#include "earlier/effects/FlashEffectPlayer.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(FlashEffectPlayer, _model, _flashSpeed, _minSpeed, _maxSpeed, animator, flashColor, flashStrength);

void FlashEffectPlayer::OnCreate() {
    animator.onAnimation.Add({this, &FlashEffectPlayer::FlashAnimation});
    animator.onAnimationFinish.Add({this, &FlashEffectPlayer::FlashAnimationEnd});
}

void FlashEffectPlayer::Play(Vec3, const Quat&) {
    if (!animator.IsValid() || !_model.IsValid()) return;
    _model.GetMaterial()->SetColor(SpriteShaderId::flashColor, flashColor);
    animator.Stop();
    // The default speed of 10 is cut to 5. The upper limit is applied last, so _maxSpeed wins if
    // content sets _minSpeed above it.
    animator.Play(*this, std::min(std::max(_flashSpeed, _minSpeed), _maxSpeed));
}

void FlashEffectPlayer::Stop() {
    animator.Stop();
    FlashAnimationEnd();
}

void FlashEffectPlayer::FlashAnimation(float value) {
    if (Material* material = _model.GetMaterial())
        material->SetFloat(SpriteShaderId::flashStrength, flashStrength * value);
}

void FlashEffectPlayer::FlashAnimationEnd() { FlashAnimation(0); }

} // namespace Zorvan::Game::Earlier
