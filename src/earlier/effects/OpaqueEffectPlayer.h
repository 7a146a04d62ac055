#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class Image;
class Renderer;
} // namespace Zorvan

namespace Zorvan::Game::Earlier {

/// Fades a sprite, a material or an image in when it plays, and out when it stops.
class OpaqueEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(OpaqueEffectPlayer, EffectPlayer)
public:
    /// The renderer to fade. If code sets this field before Init, the renderer that content has set is ignored.
    Ptr<Renderer> effectRenderer;

    void OnCreate() override;
    void Init() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

    /// Returns the color of the faded sprite, material or image, or white if there is none.
    Color GetColor() const;
    void SetColor(const Color& value);

private:
    Ptr<Renderer> _renderer;
    Ptr<Image> _image;
    float _startAlpha = 0;
    float _strength = 1;       ///< How much the opacity changes, from 0 to 1.
    float _duration = 1;       ///< Seconds that fading in takes.
    float _finishDuration = 0; ///< Seconds that fading out takes. If 0, it takes as long as fading in.
    /// If true, the color of the sprite's material is faded instead of the sprite's own color.
    bool _useMaterialAlpha = false;

    bool isInitialised = false;
    Ptr<Image> localImage;
    CoroutineTask task{*this};

    /// Returns the sprite renderer if the effect fades the sprite's own color. Returns null if it fades a material or
    /// an image.
    SpriteRenderer* GetFadedSprite() const;
    Routine Fade(float startAlpha, float change, float seconds);
};

} // namespace Zorvan::Game::Earlier
