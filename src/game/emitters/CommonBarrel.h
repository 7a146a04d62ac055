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

/// The base of the barrels of the live game. A barrel is where the parts of a skill meet: builders and hooks find each
/// other on its route, runes and affixes change its numbers through its formula, and its effect player shows and sounds
/// what all of them do.
class CommonBarrelLeaf : public BarrelLeaf,
                         public IItemRoutable,
                         public IAttachmentPort,
                         public IFlipbookEffectPlayable {
    ZORVAN_CLASS(CommonBarrelLeaf, BarrelLeaf)
public:
    /// Whether a shot is not turned into its direction. The direction is then kept as the emit rotation.
    bool lockRotation = false;
    Quat emitRotation = Quat(1, 0, 0, 0);

    CommonBarrelLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    /// Fires one shot. With an indicator it only shows the warning, and the shot follows when the warning is over.
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    /// Ends the current bursts, and takes back the shots that a warning has announced.
    void CeaseFire(FProbe* probe);
    using BarrelLeaf::CalculateEmitTransform;
    FTransform CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe) override;
    /// Takes what a rune brings. A builder changes all further shots; an affix goes to the barrel's formula and to the
    /// attacker of the item.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override { return sourceBranch; }
    /// Returns the route of the item if the barrel was given one before its construction, and its own route otherwise.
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

    /// Creates the barrel's own route and its effect player. The data may be null.
    void ConstructRoute(FItemRouteData* routeData);
    /// Borrows the effect player of the item on whose route the barrel runs.
    virtual void ConstructEffectPlayer();
    /// Creates an effect player unless the barrel could borrow one. Subclasses that can't do without one call this.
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
    /// The effect player if the barrel has created it, and null if it was borrowed.
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = nullptr;
    CommonFormulaLeaf* barrelFormulaLeaf;

    /// Adds a leaf to the route, under each name that content has given to its source.
    void NameOnRoute(const Object* source, SkillLeaf* leaf);
};

} // namespace Zorvan::Game
