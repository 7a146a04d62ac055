#pragma once

#include "game/ammo/CommonAmmo.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/stats/Modifier.h"
#include "tree/emitter/BarrelSource.h"

namespace Zorvan::Game {

class CommonBulletBarrelSourceBranch;
class FCommonPeriodTickerData;
class IndicatorEffectSourceBranch;
class ItemRouteSourceBranch;
class RoleSlotAsset;

/// What content says about a barrel that fires bullets.
class FCommonBulletBarrelData : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FCommonBulletBarrelData, FBulletBarrelDefineBase)
public:
    Ptr<BulletAmmoChunk> _bulletClass;
    /// The bullets hang on this slot of the role, and so move with it; without one they hang in the room.
    Ptr<RoleSlotAsset> _attachSlot;
    /// The bullets stay upright, whichever way they fly.
    bool _lockRotation = false;
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
    /// Asked for each single shot.
    Ptr<SpellConditionSourceBranch> emitCondition;
    /// A warning that shows where each bullet will come, before it does.
    Ptr<IndicatorEffectSourceBranch> indicator;
    std::vector<FBattleModifierDefine> affixes;
    /// Once for each play of the barrel, and once for each bullet.
    FFlipbookProcedureSourceData* playProcedure = New<FFlipbookProcedureSourceData>();
    FFlipbookProcedureSourceData* onEmit = New<FFlipbookProcedureSourceData>();

    // Filled when the data is loaded.
    Ptr<CommonBulletBarrelSourceBranch> sourceBranch;
    FItemRouteData* routeData = nullptr;
    FCommonPeriodTickerData *commonAmmoTickerData = nullptr, *commonMachineTickerData = nullptr;

    virtual void LoadData();
    AmmoAbility* GetAmmoClass() const override { return _bulletClass; }
};

/// The upper end of a particle's delay.
struct FFlipbookParticleHighData {
    float emitDelay = 0;
    static void Describe(RecordBuilder<FFlipbookParticleHighData>& record);
};

/// The same for the particle of an effect.
class FParticleBarrelData : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FParticleBarrelData, FBulletBarrelDefineBase)
public:
    Ptr<ParticleAmmoChunk> ammoClass;
    Ptr<RoleSlotAsset> _attachSlot;
    bool _lockRotation = false;
    /// Seconds.
    float emitDelay = 0;
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
    std::vector<Ptr<SkillBuilderSourceBranch>> builders;
    FFlipbookParticleHighData high;

    void LoadData();
    AmmoAbility* GetAmmoClass() const override { return ammoClass; }
    float RandEmitDelay() const { return RandFloat::GetRand(emitDelay, high.emitDelay); }
};

/// Makes the barrel that suits whoever asks: a hero's for a hero's item, an enemy's for enemies and turrets, else a
/// common one.
class CommonBulletBarrelSourceBranch : public BulletBarrelSourceBranch, public IPropertyDescribable {
    ZORVAN_CLASS(CommonBulletBarrelSourceBranch, BulletBarrelSourceBranch)
public:
    void DataLoaded() override;
    SpellLeaf* CreateSpell(SkillLeaf* leaf, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    FCommonBulletBarrelData* GetBarrel() const { return _barrel; }
    FItemRouteData* GetRouteDefine() const;

private:
    FCommonBulletBarrelData* _barrel = New<FCommonBulletBarrelData>();
    Ptr<ItemRouteSourceBranch> route;
};

} // namespace Zorvan::Game
