#pragma once

#include "game/ammo/ParticleAmmo.h"
#include "tree/emitter/BulletBarrel.h"

namespace Zorvan::Game {

class RoleSlotAsset;

/// The upper limit for the random delay of an effect's particle. The lower limit is in FParticleBarrelData.
struct FFlipbookParticleHighData {
    /// The particle appears after a random delay. This is the longest possible delay, in seconds.
    float emitDelay = 0;
    static void Describe(RecordBuilder<FFlipbookParticleHighData>& record);
};

/// The settings of an effect's particle, and of the barrel that emits it.
class FParticleBarrelData : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FParticleBarrelData, FBulletBarrelDefineBase)
public:
    Ptr<ParticleAmmoChunk> ammoClass;
    /// The part of the role's body to which the particle is attached. If null, the particle stays in the room.
    Ptr<RoleSlotAsset> _attachSlot;
    /// If true, the picture of the particle stays upright.
    bool _lockRotation = false;
    /// The shortest time until the particle appears, in seconds.
    float emitDelay = 0;
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
    FFlipbookParticleHighData high;

    void LoadData();
    AmmoAbility* GetAmmoClass() const override { return ammoClass; }
    float RandEmitDelay() const { return RandFloat::GetRand(emitDelay, high.emitDelay); }
};

} // namespace Zorvan::Game
