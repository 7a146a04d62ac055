#pragma once

#include "game/ammo/CommonAmmo.h"

namespace Zorvan::Game {

/// The top component of an effect, a trail or a floating number. If content sets no root branch, the first
/// ParticleBranch on this node or below is the root branch.
class ParticleAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(ParticleAmmoChunk, CommonAmmoChunk)
public:
    AmmoBranch* GetAmmoRootBranch() const override;

private:
    Ptr<ParticleBranch> _particle;
};

} // namespace Zorvan::Game
