/*
 * Fades the opacity of one color, which GetColor and SetColor find in a sprite, a material or an
 * image. Init picks that target. Play and Stop both run Fade through the same task, Play with
 * _strength and Stop with the negated value.
 */
#include "earlier/effects/OpaqueEffectPlayer.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Time.h"
#include "engine/ui/Image.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(OpaqueEffectPlayer, _renderer, _image, _strength, _duration, _finishDuration, _startAlpha,
              _useMaterialAlpha);

void OpaqueEffectPlayer::OnCreate() {
    if (!isInitialised) Init();
}

void OpaqueEffectPlayer::Init() {
    isInitialised = true;
    if (!effectRenderer) effectRenderer = _renderer ? _renderer.Get() : Get<Renderer>();
    if (!effectRenderer) {
        // An image keeps the opacity it already has, because Init returns before _startAlpha is
        // applied.
        localImage = _image ? _image.Get() : Get<Image>();
        return;
    }
    Color color = GetColor();
    color.a = _startAlpha;
    SetColor(color);
}

SpriteRenderer* OpaqueEffectPlayer::GetFadedSprite() const {
    return _useMaterialAlpha ? nullptr : Cast<SpriteRenderer>(effectRenderer);
}

Color OpaqueEffectPlayer::GetColor() const {
    if (const SpriteRenderer* sprite = GetFadedSprite()) return sprite->color;
    if (effectRenderer) return effectRenderer->GetMaterial().GetColor();
    return localImage ? localImage->color : Color();
}

void OpaqueEffectPlayer::SetColor(const Color& value) {
    if (SpriteRenderer* sprite = GetFadedSprite())
        sprite->color = value;
    else if (effectRenderer)
        effectRenderer->GetMaterial().SetColor(value);
    else if (localImage)
        localImage->color = value;
}

void OpaqueEffectPlayer::Play(Vec3, const Quat&) { task.Start(Fade(_startAlpha, _strength, _duration)); }

void OpaqueEffectPlayer::Stop() {
    if (!GetNode().IsActiveInHierarchy()) return;
    // Starts from the current opacity, so stopping halfway through fading in causes no jump. From
    // 0.4 with _strength 1, the clamp in Fade reaches 0 after 40% of the time.
    task.Start(Fade(GetColor().a, -_strength, _finishDuration > 0.01f ? _finishDuration : _duration));
}

Routine OpaqueEffectPlayer::Fade(float startAlpha, float change, float seconds) {
    Color color = GetColor();
    // Time is added before the color is set, so the last step uses the full change. If seconds is
    // 0, the body never runs and the color stays as it is.
    for (float playTime = 0; playTime < seconds; co_await NextFrame()) {
        playTime += Time::GetDelta();
        color.a = std::clamp(startAlpha + std::min(playTime / seconds, 1.0f) * change, 0.0f, 1.0f);
        SetColor(color);
    }
}

} // namespace Zorvan::Game::Earlier
