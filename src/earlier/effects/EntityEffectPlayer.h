#pragma once

#include <vector>

#include "earlier/effects/EffectPlayer.h"

namespace Zorvan::Game::Earlier {

/// The root component of an object that an EntityEffectPlayer spawns.
class EntityEffect : public ActorComponent {
    ZORVAN_CLASS(EntityEffect, ActorComponent)
public:
    /// Destroys this node after _deadDelay seconds.
    void Dead();

private:
    float _deadDelay = 0; ///< Seconds between Dead and the destruction of the node.
};

/// Spawns objects that stay until the effect stops, such as the mark on the ground before an attack.
class EntityEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(EntityEffectPlayer, EffectPlayer)
public:
    std::vector<Ptr<EntityEffect>> entities;
    bool alignZ = false; ///< If true, the spawned objects get the depth zValue.
    float zValue = 0;

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    std::vector<Ptr<EntityEffect>> _effects;
};

} // namespace Zorvan::Game::Earlier
