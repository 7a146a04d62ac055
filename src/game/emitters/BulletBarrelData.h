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

/// The settings of a barrel that fires bullets.
class FCommonBulletBarrelData : public FBulletBarrelDefineBase {
    ZORVAN_CLASS(FCommonBulletBarrelData, FBulletBarrelDefineBase)
public:
    Ptr<BulletAmmoChunk> _bulletClass;
    /// The part of the role's body to which the bullets are attached. If null, they fly freely in the room.
    Ptr<RoleSlotAsset> _attachSlot;
    /// If true, the picture of a bullet stays upright, whatever the direction of the bullet is.
    bool _lockRotation = false;
    FRevolveChamberData* revolve = New<FRevolveChamberData>();
    /// Decides for each shot whether it is fired. If null, all shots are fired.
    Ptr<SpellConditionSourceBranch> emitCondition;
    /// Warns the player where a bullet will appear. If null, bullets appear without a warning.
    Ptr<IndicatorEffectSourceBranch> indicator;
    std::vector<FBattleModifierDefine> affixes;
    /// The hook that plays each time Play is called for the barrel, before any bullet is fired.
    FFlipbookProcedureSourceData* playProcedure = New<FFlipbookProcedureSourceData>();
    /// The hook that plays each time a bullet is fired.
    FFlipbookProcedureSourceData* onEmit = New<FFlipbookProcedureSourceData>();

    // Content does not contain the fields below. They are set when the barrel's source is loaded.
    Ptr<CommonBulletBarrelSourceBranch> sourceBranch;
    FItemRouteData* routeData = nullptr;
    FCommonPeriodTickerData *commonAmmoTickerData = nullptr, *commonMachineTickerData = nullptr;

    virtual void LoadData();
    AmmoAbility* GetAmmoClass() const override { return _bulletClass; }
};

/// Creates barrels. The class depends on the owner: HeroBulletBarrelLeaf for items of the hero, EnemyBulletBarrelLeaf
/// for enemies and turrets, CommonBulletBarrelLeaf for all others.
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
