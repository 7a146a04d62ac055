#pragma once

#include "game/ammo/ParticleAmmo.h"
#include "tree/emitter/BulletBarrel.h"

namespace Zorvan::Game {

class RoleSlotAsset;

/// The upper end of the range from which the delay of an effect is picked.
struct FFlipbookParticleHighData {
    /// The particle appears at most this many seconds after the event.
    float emitDelay = 0;
    static void Describe(RecordBuilder<FFlipbookParticleHighData>& record);
};

/// What content says about the particle of an effect, and about how it is emitted.
class FParticleBarrelData : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FParticleBarrelData, FBulletBarrelDefineBase)
public:
    Ptr<ParticleAmmoChunk> ammoClass;
    /// The part of the role's body that the particle moves along with. If it is null the particle stays in the room.
    Ptr<RoleSlotAsset> _attachSlot;
    /// Whether the picture of the particle stays upright.
    bool _lockRotation = false;
    /// The particle appears at least this many seconds after the event.
    float emitDelay = 0;
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
    FFlipbookParticleHighData high;

    void LoadData();
    AmmoAbility* GetAmmoClass() const override { return ammoClass; }
    float RandEmitDelay() const { return RandFloat::GetRand(emitDelay, high.emitDelay); }
};

} // namespace Zorvan::Game
