#pragma once

#include <vector>

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// The root of what an EntityEffectPlayer spawns.
class EntityEffect : public ActorComponent {
    ZORVAN_CLASS(EntityEffect, ActorComponent)
public:
    /// Destroys its node after its delay.
    void Dead();

private:
    float _deadDelay = 0; ///< Seconds.
};

/// Spawns templates that stay until it stops, such as the mark of an attack that is being prepared.
class EntityEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(EntityEffectPlayer, EffectPlayer)
public:
    std::vector<Ptr<EntityEffect>> entities;
    bool alignZ = false; ///< Puts them at the depth zValue, wherever it plays.
    float zValue = 0;

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    std::vector<Ptr<EntityEffect>> _effects;
};

} // namespace Zorvan::Game::Earlier
