#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/animation/Timeline.h"

namespace Zorvan::Game::Earlier {

/// Makes a model flash in a color, as fighters do when they are hit.
class FlashEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(FlashEffectPlayer, EffectPlayer)
public:
    Timeline animator; ///< The curve of the flash's strength over time. Without a curve nothing flashes.
    Color flashColor;
    float flashStrength = 1;

    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;
    float GetSpeed() const override { return _flashSpeed; }
    void SetSpeed(float value) override { _flashSpeed = value; }
    SpriteModel GetModel() const override { return _model; }
    void SetModel(const SpriteModel& value) override { _model = value; }

    void FlashAnimation(float value);
    void FlashAnimationEnd();

private:
    SpriteModel _model;
    /// Flashes per second. The speed is kept between _minSpeed and _maxSpeed.
    float _flashSpeed = 10, _minSpeed = 1, _maxSpeed = 5;
};

} // namespace Zorvan::Game::Earlier
