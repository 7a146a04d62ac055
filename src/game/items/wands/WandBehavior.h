#pragma once

#include "tree/item/Item.h"
#include "tree/spell/SkillBuilder.h"

namespace Zorvan::Game {

class AccumulateExpressLeaf;
class BattleWandLeaf;
class CommonFormulaLeaf;
class FHeroWandStatisticDefine;
class HeroWandLeaf;
class ManaCostLeaf;

/// Base class for what a wand does besides firing, such as costing mana. A behaviour is also a builder, so it can
/// change each bullet of the wand.
class BattleWandBehaviorLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(BattleWandBehaviorLeaf, SkillBuilderLeaf)
public:
    /// Gives the behaviour access to the attributes of the wand's barrel.
    virtual void BindAttribute(CommonFormulaLeaf* formula) {}
    BattleWandLeaf* GetWand() const { return thisWandLeaf; }
    /// Sets the wand, and makes the behaviour belong to the wand's object.
    void SetWand(BattleWandLeaf* value);

private:
    BattleWandLeaf* thisWandLeaf = nullptr;
};

/// Base class for components that create a behaviour for a wand.
class BattleWandBehaviorSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(BattleWandBehaviorSourceBranch, ItemSourceBranch)
public:
    virtual BattleWandBehaviorLeaf* CreateBehavior(BattleWandLeaf* wand, FProbe* probe) { return nullptr; }
};

/// Base class for the behaviours of heroes' wands: attack speed, mana cost and concert.
class HeroWandBehaviorLeaf : public BattleWandBehaviorLeaf {
    ZORVAN_CLASS(HeroWandBehaviorLeaf, BattleWandBehaviorLeaf)
public:
    /// Returns the wand to which this behaviour belongs. Returns null if it is the wand of a card.
    HeroWandLeaf* GetHeroWand() const;
};

/// The attack speed of a wand, which determines how fast its poses are. If the wand is the main wand of its group, the
/// hero's attack speed can make the poses faster.
class AttackSpeedBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(AttackSpeedBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    FHeroWandStatisticDefine* attributeDefineData = nullptr;

    void Construct() override;
    void Attach(FProbe* probe) override;
    /// Returns the number of poses per second.
    float GetAttackSpeed() const;

private:
    AccumulateExpressLeaf* attackSpeedIncreaseAttributeLeaf = nullptr;
};

/// The mana cost of a wand.
class ManaCostBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(ManaCostBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    FHeroWandStatisticDefine* attributeDefineData = nullptr;

    ManaCostBehaviorLeaf();
    void Construct() override;
    bool CanUse(FProbe* probe = nullptr) const;
    void Cost(FProbe* probe = nullptr);
    float GetPrice() const;

private:
    ManaCostLeaf* manaCostLeaf;
};

} // namespace Zorvan::Game
