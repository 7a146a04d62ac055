#pragma once

#include "game/ammo/BulletAmmo.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/stats/Modifier.h"
#include "tree/emitter/BulletBarrel.h"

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
    /// The part of the role's body that the bullets move along with. If it is null they fly freely in the room.
    Ptr<RoleSlotAsset> _attachSlot;
    /// Whether the picture of a bullet stays upright, whichever way the bullet flies.
    bool _lockRotation = false;
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
    /// Decides for each single shot whether it is fired.
    Ptr<SpellConditionSourceBranch> emitCondition;
    /// Warns the player: it shows where each bullet will appear before the bullet does.
    Ptr<IndicatorEffectSourceBranch> indicator;
    std::vector<FBattleModifierDefine> affixes;
    /// The hook that plays once whenever the barrel is played.
    FFlipbookProcedureSourceData* playProcedure = New<FFlipbookProcedureSourceData>();
    /// The hook that plays for each bullet.
    FFlipbookProcedureSourceData* onEmit = New<FFlipbookProcedureSourceData>();

    // The source fills these in when it loads its data.
    Ptr<CommonBulletBarrelSourceBranch> sourceBranch;
    FItemRouteData* routeData = nullptr;
    FCommonPeriodTickerData *commonAmmoTickerData = nullptr, *commonMachineTickerData = nullptr;

    virtual void LoadData();
    AmmoAbility* GetAmmoClass() const override { return _bulletClass; }
};

/// Creates a barrel for whoever asks: a hero's barrel for an item of the hero, an enemy's barrel for enemies and
/// turrets, and a common one for everybody else.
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
