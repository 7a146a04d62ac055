#pragma once

#include "earlier/effects/SpriteModel.h"
#include "engine/core/Math.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

/// The base of all visible and audible effects, such as flashes, sparks and sounds. Skills, bullets and characters hold
/// lists of them, which content fills.
class EffectPlayer : public PlayableComponent {
    ZORVAN_CLASS(EffectPlayer, PlayableComponent)
public:
    /// Prepares the effect. The owner calls it once, before the first play.
    virtual void Init() {}
    /// Plays the effect at this component's own node.
    void Play() override;
    /// Plays the effect at a position in the world. A subclass that overrides this also needs "using
    /// EffectPlayer::Play".
    virtual void Play(Vec3 position, const Quat& rotation) {}

    // SetSpeed and SetModel do nothing for effects without a speed or a model, so it is always safe to call them.

    virtual float GetSpeed() const { return 1; }
    virtual void SetSpeed(float value) {}
    virtual SpriteModel GetModel() const { return {}; }
    virtual void SetModel(const SpriteModel& value) {}
};

/// Marks the effect that is shown around the captain's cushion at home. The class itself does nothing.
class CultivationEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(CultivationEffectPlayer, EffectPlayer)
};

/// The base of effects that belong to an obstacle of a room.
class ObstacleEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ObstacleEffectPlayer, EffectPlayer)
};

} // namespace Zorvan::Game::Earlier
