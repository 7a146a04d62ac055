#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "earlier/emitters/EmitSpace.h"

namespace Zorvan {
class ParticleSystem;
}

namespace Zorvan::Game::Earlier {

/// Starts a particle system: the one on this node, or a new copy of a template at each play.
class ParticleEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(ParticleEffectPlayer, EffectPlayer)
public:
    void OnCreate() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<ParticleSystem> _particle; ///< The template to copy. If null, the particle system on this node is used.
    /// With worldOrientation, copies of _particle ignore the rotation given to Play. All other values have no effect.
    EmitSpace _space = EmitSpace::world;
    /// If true, Stop detaches the particle system from its parent, so the last particles stay where they are.
    bool _stopDetach = false;
    Ptr<ParticleSystem> localParticle; ///< The particle system that was started last.
};

} // namespace Zorvan::Game::Earlier
