#pragma once

#include "earlier/effects/SpriteModel.h"
#include "engine/core/Math.h"
#include "framework/actors/PlayableComponent.h"

namespace Zorvan::Game::Earlier {

/// Plays one kind of visible or audible effect at a place, and stops it. Skills, bullets and characters hold lists of
/// them, and content decides which kinds stand there.
class EffectPlayer : public PlayableComponent {
    ZORVAN_CLASS(EffectPlayer, PlayableComponent)
public:
    /// The owner calls it once, before the first play.
    virtual void Init() {}
    /// Plays it at its own node.
    void Play() override;
    /// Plays it at a place in the world. A subclass that overrides this also says "using EffectPlayer::Play".
    virtual void Play(Vec3 position, const Quat& rotation) {}

    // Kinds that have no speed or model ignore what is set, so a caller may always set both.

    virtual float GetSpeed() const { return 1; }
    virtual void SetSpeed(float value) {}
    virtual SpriteModel GetModel() const { return {}; }
    virtual void SetModel(const SpriteModel& value) {}
};

/// Marks the effect that appears around the captain when a hero is cultivated. Its node shows everything by itself.
class CultivationEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(CultivationEffectPlayer, EffectPlayer)
};

/// The base of effects that belong to a piece of a room.
class ObstacleEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ObstacleEffectPlayer, EffectPlayer)
};

} // namespace Zorvan::Game::Earlier
