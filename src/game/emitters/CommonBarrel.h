#pragma once

#include "game/ammo/FlipbookProcedure.h"
#include "tree/emitter/BarrelSource.h"

namespace Zorvan::Game {

class AmmoTickerPropertyLeaf;
class CommonFormulaLeaf;
class FCommonPeriodTickerData;
class FIndicatorEffectPlayerLeaf;
class ItemAffixCollectorLeaf;

/// What the barrels of the live game share. A barrel is the hub of a skill: the leaves that its hooks and builders ask
/// for meet on its route, runes and affixes reach its numbers through its formula, and its effect player shows and
/// sounds what all of them do.
class CommonBarrelLeaf : public BarrelLeaf,
                         public IItemRoutable,
                         public IAttachmentPort,
                         public IFlipbookEffectPlayable {
    ZORVAN_CLASS(CommonBarrelLeaf, BarrelLeaf)
public:
    CommonBarrelLeaf();

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Mounted(FProbe* probe) override;
    /// With an indicator, that plays in the shot's place and emits it later.
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    /// Ends its bursts, and takes back the shots that it has only warned of so far.
    void CeaseFire(FProbe* probe);
    using BarrelLeaf::CalculateEmitTransform;
    /// With a locked rotation the shot is not turned, and its direction is kept as the emit rotation.
    FTransform CalculateEmitTransform(Node* attachSlot, float band, float width, FProbe* probe) override;
    /// A builder fits out all further shots; an affix goes to the formula and to the attacker of the item.
    void AddPortElement(SkillLeaf* element, FProbe* probe) override;
    std::string DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) override;
    SpellSourceBranch* GetSource() const override { return sourceBranch; }
    /// That of the item, when the barrel was given one before its construction; else its own.
    ItemRouteLeaf* GetRoute() const override { return routePointer; }
    void SetRoute(ItemRouteLeaf* value) override { routePointer = value; }
    FFlipbookEffectPlayerLeaf* GetEffectPlayer() const override { return flipbookEffectPlayerPointer; }
    void SetEffectPlayer(FFlipbookEffectPlayerLeaf* value) { flipbookEffectPlayerPointer = value; }

    CommonFormulaLeaf* GetFormula() const { return barrelFormulaLeaf; }
    AmmoTickerPropertyLeaf* GetAmmoTickerProperty() const { return ammoTickerPropertyLeaf; }
    bool lockRotation = false;
    Quat emitRotation = Quat(1, 0, 0, 0);
    /// The role that its object belongs to.
    RoleBranch* GetRole() const;

protected:
    Ptr<SpellSourceBranch> sourceBranch;
    ItemAffixCollectorLeaf* itemAffixCollectorLeaf;
    FIndicatorEffectPlayerLeaf* indicatorEffectPlayerPtr = nullptr;

    /// Makes the barrel's own route, and then its effect player. The data may be none.
    void ConstructRoute(FItemRouteData* routeData);
    /// Borrows that of the item on whose route it runs.
    virtual void ConstructEffectPlayer();
    /// For kinds that must have one: makes it unless one was borrowed.
    void ConstructOwnEffectPlayer();
    void CreateAmmoTicker(FPeriodTickerData* tickerData, FCommonPeriodTickerData* commonTickerData);
    template<class Define> void InitMuzzleOffsets(const BarrelPlacement<Define>& define) {
        SetLocalMuzzlePosition(define.GetLocalMuzzlePosition());
        SetLocalMuzzleRotation(define.GetLocalMuzzleRotation());
        SetWorldMuzzlePosition(define.GetWorldMuzzlePosition());
        SetWorldMuzzleRotation(define.GetWorldMuzzleRotation());
    }

private:
    ItemRouteLeaf* chunkRouteLeaf = nullptr;
    Ptr<ItemRouteLeaf> routePointer;
    AmmoTickerPropertyLeaf* ammoTickerPropertyLeaf;
    Ptr<FFlipbookEffectPlayerLeaf> flipbookEffectPlayerPointer;
    /// The effect player, when it is its own.
    FFlipbookEffectPlayerLeaf* effectPlayerLeaf = nullptr;
    CommonFormulaLeaf* barrelFormulaLeaf;

    /// Enters a leaf into the route under each name that content has given to its source.
    void NameOnRoute(const Object* source, SkillLeaf* leaf);
};

} // namespace Zorvan::Game
