#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class Image;
class Renderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Fades a sprite, a material or an image of a screen in when it plays, and out when it stops.
class OpaqueEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(OpaqueEffectPlayer, EffectPlayer)
public:
    Ptr<Renderer> effectRenderer; ///< Set before Init, it goes before the renderer that content names.

    void OnCreate() override;
    void Init() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

    /// Returns white when there is nothing to fade.
    Color GetColor() const;
    void SetColor(const Color& value);

private:
    Ptr<Renderer> _renderer;
    Ptr<Image> _image;
    float _startAlpha = 0;
    float _strength = 1;       ///< How much the opacity changes.
    float _duration = 1;       ///< Seconds that fading in takes.
    float _finishDuration = 0; ///< Seconds that fading out takes; 0 for as long as fading in.
    bool _useMaterialAlpha = false;

    bool isInitialised = false;
    Ptr<Image> localImage;
    CoroutineTask task{*this};

    /// Returns the renderer if its own color is faded, and null if its material's is.
    SpriteRenderer* GetFadedSprite() const;
    Routine Fade(float startAlpha, float change, float seconds);
};

} // namespace Zorvan::Game::Earlier
