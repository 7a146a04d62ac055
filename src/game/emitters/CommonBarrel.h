#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/emitter/Barrel.h"
#include "tree/emitter/BarrelPlacement.h"
#include "tree/item/ItemRoute.h"

namespace Zorvan::Game {

class AmmoTickerPropertyLeaf;
class CommonFormulaLeaf;
class FCommonPeriodTickerData;
class FIndicatorEffectPlayerLeaf;
class ItemAffixCollectorLeaf;

/// Base class for barrels. A barrel connects the parts of a skill: they find each other through the barrel's route.
/// Runes and affixes change the barrel's attributes through its formula. The barrel's effect player plays the effects
/// of all its hooks.
class CommonBarrelLeaf : public BarrelLeaf,
                         public IItemRoutable,
                         public IAttachmentPort,
                         public IFlipbookEffectPlayable {
    ZORVAN_CLASS(CommonBarrelLeaf, BarrelLeaf)
public:
    /// If true, the ammo is not rotated to the direction of the shot. The direction is stored in emitRotation instead.
    bool lockRotation = false;
    Quat emitRotation = Quat(1, 0, 0, 0);

    CommonBarrelLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    /// Fires one shot. A barrel with an indicator first shows a warning, and fires when the warning is over.
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    /// Stops the current burst, and cancels the shots that have been announced by an indicator.
    void CeaseFire(FProbe* probe);
    using BarrelLeaf::CalculateEmitTransform;
    FTransform CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Adds `element`, for example a part of a rune. If it is a builder, it prepares all further shots. If it is an
    /// affix, it changes the barrel's formula and, if the item has a HeroAttacker, the damage that this attacker
    /// causes.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override { return sourceBranch; }
    /// If the barrel got the item's route before Construct, returns the item's route. Otherwise returns the barrel's
    /// own route.
    ItemRouteLeaf* GetRoute() const override { return routePointer; }
    void SetRoute(ItemRouteLeaf* value) override { routePointer = value; }
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override { return flipbookEffectPlayerPointer; }
    void SetEffectPlayer(FFlipbookEffectPlayerLeaf* value) { flipbookEffectPlayerPointer = value; }

    CommonFormulaLeaf* GetFormula() const { return barrelFormulaLeaf; }
    AmmoTickerPropertyLeaf* GetAmmoTickerProperty() const { return ammoTickerPropertyLeaf; }
    /// Returns the role to which the barrel's object belongs, or null.
    RoleBranch* GetRole() const;

protected:
    Ptr<SpellSourceBranch> sourceBranch;
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf;
    FIndicatorEffectPlayerLeaf* indicatorEffectPlayerPtr = nullptr;

    /// Creates the barrel's own route, and sets the barrel's effect player. `routeData` may be null.
    void ConstructRoute(FItemRouteData* routeData);
    /// Makes the barrel use the effect player of its item, if the item has one.
    virtual void ConstructEffectPlayer();
    /// Uses the item's effect player. If the item has none, creates an effect player. Called by subclasses that always
    /// need an effect player.
    void ConstructOwnEffectPlayer();
    void CreateAmmoTicker(FPeriodTickerData* tickerData, FCommonPeriodTickerData* commonTickerData);
    template<class Define> void InitMuzzleOffsets(const BarrelPlacement<Define>& define) {
        localMuzzlePosition = define.localMuzzlePosition;
        localMuzzleRotation = define.GetLocalMuzzleRotation();
        worldMuzzlePosition = define.worldMuzzlePosition;
        worldMuzzleRotation = define.GetWorldMuzzleRotation();
    }

private:
    ItemRouteLeaf* chunkRouteLeaf = nullptr;
    Ptr<ItemRouteLeaf> routePointer;
    AmmoTickerPropertyLeaf* ammoTickerPropertyLeaf;
    Ptr<FFlipbookEffectPlayerLeaf> flipbookEffectPlayerPointer;
    /// The leaf that plays the barrel's effects, if the barrel has created this leaf itself. Otherwise null.
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = nullptr;
    CommonFormulaLeaf* barrelFormulaLeaf;

    /// Adds `leaf` to the route, under each name that content has given to `source`.
    void NameOnRoute(const Object* source, SkillLeaf* leaf);
};

} // namespace Zorvan::Game
