/*
 * Describes the settings of a particle barrel to content and loads the muzzle sources and builders
 * that they refer to.
 */
#include "game/emitters/ParticleBarrelData.h"

#include "engine/core/Describe.h"
#include "game/roles/RoleSlot.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFlipbookParticleHighData, emitDelay);
ZORVAN_FIELDS(FParticleBarrelData, ammoClass, _attachSlot, _lockRotation, emitDelay, revolve, builders, high);

void FParticleBarrelData::LoadData() {
    // Either muzzle may be unset, hence the null check.
    for (SkillSourceBranch* muzzle : {_localMuzzle.Get(), _worldMuzzle.Get()})
        if (muzzle) muzzle->LoadData();
    LoadBuilders(builders);
}

} // namespace Zorvan::Game
