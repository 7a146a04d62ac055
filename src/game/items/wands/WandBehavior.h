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

/// Something that a wand does beside firing. As a builder it sees every bullet of the wand.
class BattleWandBehaviorLeaf : public SkillBuilderLeaf {
    ZORVAN_CLASS(BattleWandBehaviorLeaf, SkillBuilderLeaf)
public:
    virtual void BindAttribute(CommonFormulaLeaf* formula) {}
    BattleWandLeaf* GetWand() const { return thisWandLeaf; }
    /// Also takes over the wand's object.
    void SetWand(BattleWandLeaf* value);

private:
    BattleWandLeaf* thisWandLeaf = nullptr;
};

/// Makes behaviours for the wands that list it.
class BattleWandBehaviorSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(BattleWandBehaviorSourceBranch, ItemSourceBranch)
public:
    virtual BattleWandBehaviorLeaf* CreateBehavior(BattleWandLeaf* wand, FProbe* probe) { return nullptr; }
};

/// A behaviour that a hero's wand makes from its own data.
class HeroWandBehaviorLeaf : public BattleWandBehaviorLeaf {
    ZORVAN_CLASS(HeroWandBehaviorLeaf, BattleWandBehaviorLeaf)
public:
    /// None for the wand of a card.
    HeroWandLeaf* GetHeroWand() const;
};

/// The pace of a wand's poses, which grows with the hero's attack speed once the wand is mounted.
class AttackSpeedBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(AttackSpeedBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    void Construct() override;
    void Attach(FProbe* probe) override;
    /// Poses in a second.
    float GetAttackSpeed() const;
    void SetDefine(FHeroWandStatisticDefine* value) { attributeDefineData = value; }

private:
    AccumulateExpressLeaf* attackSpeedIncreaseAttributeLeaf = nullptr;
    FHeroWandStatisticDefine* attributeDefineData = nullptr;
};

/// The mana that each use of a wand costs.
class ManaCostBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(ManaCostBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    ManaCostBehaviorLeaf();
    void Construct() override;
    bool CanUse(FProbe* probe = nullptr) const;
    void Cost(FProbe* probe = nullptr);
    float GetPrice() const;
    void SetDefine(FHeroWandStatisticDefine* value) { attributeDefineData = value; }

private:
    ManaCostLeaf* manaCostLeaf;
    FHeroWandStatisticDefine* attributeDefineData = nullptr;
};

/// Fires the card wands of the wand's group; each that is not ready is passed over.
class ConcertCasterBehaviorLeaf : public HeroWandBehaviorLeaf {
    ZORVAN_CLASS(ConcertCasterBehaviorLeaf, HeroWandBehaviorLeaf)
public:
    void Use(FProbe* probe = nullptr);
    void Cancel(FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
