/*
 * Plays a particle system and remembers the one started last. With a template, each Play makes a
 * new copy, and Stop reaches just the latest.
 */
#include "earlier/effects/ParticleEffectPlayer.h"

#include "engine/core/Describe.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Scenes.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ParticleEffectPlayer, _particle, _space, _stopDetach);

void ParticleEffectPlayer::OnCreate() {
    // Found here already, so that Stop also works on this node's particle system before the first
    // Play.
    if (!_particle) localParticle = Get<ParticleSystem>();
}

void ParticleEffectPlayer::Play(Vec3 position, const Quat& rotation) {
    if (_particle)
        localParticle =
            &Instantiate(*_particle, position, _space == EmitSpace::worldOrientation ? Quat(1, 0, 0, 0) : rotation);
    else
        localParticle = Get<ParticleSystem>();
    if (localParticle) localParticle->Play();
}

void ParticleEffectPlayer::Stop() {
    if (!localParticle) return;
    localParticle->Stop();
    if (_stopDetach) localParticle->GetNode().SetParent(nullptr);
}

} // namespace Zorvan::Game::Earlier
