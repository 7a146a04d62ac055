/*
 * Looks up an effect's root branch anew on each call; a branch found by the search is not stored.
 */
#include "game/ammo/ParticleAmmo.h"

#include "engine/core/Describe.h"
#include "tree/ammo/Particle.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(ParticleAmmoChunk, _particle);

AmmoBranch* ParticleAmmoChunk::GetAmmoRootBranch() const {
    return _particle ? _particle.Get() : GetNode().GetBelow<ParticleBranch>();
}

} // namespace Zorvan::Game
