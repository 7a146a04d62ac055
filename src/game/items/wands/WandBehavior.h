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

/// The base of what a wand does beside firing. A behaviour is also a builder, and so can change every bullet of the
/// wand.
class BattleWandBehaviorLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(BattleWandBehaviorLeaf, SkillBuilderLeaf)
public:
    /// Gives the behaviour the attributes of the wand's barrel.
    virtual void BindAttribute(CommonFormulaLeaf* formula) {}
    BattleWandLeaf* GetWand() const { return thisWandLeaf; }
    /// Gives the behaviour its wand, whose object it then belongs to.
    void SetWand(BattleWandLeaf* value);

private:
    BattleWandLeaf* thisWandLeaf = nullptr;
};

/// The base of the sources that create behaviours for the wands that list them.
class BattleWandBehaviorSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(BattleWandBehaviorSourceBranch, ItemSourceBranch)
public:
    virtual BattleWandBehaviorLeaf* CreateBehavior(BattleWandLeaf* wand, FProbe* probe) { return nullptr; }
};

/// The base of the behaviours that every hero's wand can have: attack speed, mana cost and concert.
class HeroWandBehaviorLeaf : public BattleWandBehaviorLeaf {
    ZORVAN_CLASS(HeroWandBehaviorLeaf, BattleWandBehaviorLeaf)
public:
    /// Returns the main wand of a group, and null when the behaviour belongs to the wand of a card.
    HeroWandLeaf* GetHeroWand() const;
};

/// Sets the pace of a wand's poses. It grows with the hero's attack speed once the wand is mounted.
class AttackSpeedBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(AttackSpeedBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    FHeroWandStatisticDefine* attributeDefineData = nullptr;

    void Construct() override;
    void Attach(FProbe* probe) override;
    /// Returns how many poses fit into a second.
    float GetAttackSpeed() const;

private:
    AccumulateExpressLeaf* attackSpeedIncreaseAttributeLeaf = nullptr;
};

/// Takes mana from the hero each time that the wand is used.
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
