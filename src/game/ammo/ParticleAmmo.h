#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

/// The object of an effect, a trail or a floating number. Where content names no root branch, it is the first particle
/// on the object or below.
class ParticleAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(ParticleAmmoChunk, CommonAmmoChunk)
public:
    AmmoBranch* GetAmmoRootBranch() const override;

private:
    Ptr<ParticleBranch> _particle;
};

} // namespace Zorvan::Game
