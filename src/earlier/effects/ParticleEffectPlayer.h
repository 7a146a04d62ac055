#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "earlier/emitters/EmitSpace.h"

namespace Zorvan {
class ParticleSystem;
}

namespace Zorvan::Game::Earlier {

/// Starts the particle system on its own node, or a new copy of a template at each play.
class ParticleEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ParticleEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<ParticleSystem> _particle;       ///< The template, or null.
    EmitSpace _space = EmitSpace::world; ///< With worldOrientation a copy stands upright.
    bool _stopDetach = false;            ///< Leaves the last particles where they are when it stops.
    Ptr<ParticleSystem> localParticle;   ///< The system that was started last.
};

} // namespace Zorvan::Game::Earlier
