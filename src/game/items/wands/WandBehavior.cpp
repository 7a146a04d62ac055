/*
 * Ties the behaviours of a wand to that wand and to its hero. SetWand stores the wand and takes
 * over its object. The attack speed behaviour collects the hero's bonus in Attach and applies it
 * in GetAttackSpeed, while the mana behaviour passes its calls on to a ManaCostLeaf.
 */
#include "game/items/wands/WandBehavior.h"

#include "engine/core/Describe.h"
#include "game/items/wands/BattleWand.h"
#include "game/items/wands/HeroWand.h"
#include "game/spells/ManaCost.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/WandStatistic.h"
#include "tree/stat/Expression.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(BattleWandBehaviorSourceBranch);

void BattleWandBehaviorLeaf::SetWand(BattleWandLeaf* value) {
    thisWandLeaf = value;
    SetObject(value->GetObject());
}

HeroWandLeaf* HeroWandBehaviorLeaf::GetHeroWand() const { return Cast<HeroWandLeaf>(GetWand()); }

void AttackSpeedBehaviorLeaf::Construct() {
    HeroWandBehaviorLeaf::Construct();
    attackSpeedIncreaseAttributeLeaf = NewLeaf<AccumulateExpressLeaf>();
}

void AttackSpeedBehaviorLeaf::Attach(FProbe* probe) {
    HeroWandBehaviorLeaf::Attach(probe);
    // Without a hero wand or a battle leaf for its hero, no bonus is added.
    if (const VesselBattleLeaf* battle =
            GetHeroWand() ? VesselBattleLeaf::Get(GetHeroWand()->GetHeroObject()) : nullptr)
        attackSpeedIncreaseAttributeLeaf->AddAttribute(battle->GetAttackSpeedAttribute(), probe);
}

float AttackSpeedBehaviorLeaf::GetAttackSpeed() const {
    const float increase = attackSpeedIncreaseAttributeLeaf->GetValue();
    // With _attackSpeed 2, _attackSpeedScale 0.5 and an increase of 0.4, this gives 2 * (0.5 * 0.4
    // + 1) = 2.4.
    return attributeDefineData->_attackSpeed * (attributeDefineData->_attackSpeedScale * increase + 1);
}

ManaCostBehaviorLeaf::ManaCostBehaviorLeaf() : manaCostLeaf(New<ManaCostLeaf>()) {}

void ManaCostBehaviorLeaf::Construct() {
    HeroWandBehaviorLeaf::Construct();
    // attributeDefineData must be set before Construct, since it is read here without a check.
    manaCostLeaf->SetInitPrice(attributeDefineData->_manaCost);
    ConstructLeaf(manaCostLeaf);
}

bool ManaCostBehaviorLeaf::CanUse(FProbe* probe) const { return manaCostLeaf->CanUse(probe); }
void ManaCostBehaviorLeaf::Cost(FProbe* probe) { manaCostLeaf->Cost(probe); }
float ManaCostBehaviorLeaf::GetPrice() const { return manaCostLeaf->GetPrice(); }

} // namespace Zorvan::Game
