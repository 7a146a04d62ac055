#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/CommonFormula.h"
#include "game/stats/CultivationPart.h"

namespace Zorvan::Game {

class HeroBranch;
class HeroLeaf;

/// The battle attributes of a hero, such as attack and maximum health. They are calculated from the primary attributes.
/// During a run, cards, runes and equipment increase them.
class VesselBattleLeaf : public CultivationPart<CommonFormulaLeaf> {
    ZORVAN_CLASS(VesselBattleLeaf, CultivationPart<CommonFormulaLeaf>)
public:
    /// Returns the attributes of the given hero, or null if `hero` is null or has none.
    static VesselBattleLeaf* Get(HeroBranch* hero);
    /// Returns the attributes of the current hero, or null.
    static VesselBattleLeaf* Get();
    /// Returns the attributes of the hero to whom a leaf belongs, or null if it belongs to another role. If the leaf's
    /// object has no role yet, returns the attributes of the current hero.
    static VesselBattleLeaf* Of(const Leaf& leaf);

    void Construct() override;
    /// Prepares the attributes. Call VesselLeaf::ConstructAttributes of the same hero first.
    void ConstructAttributes() { FillProperties(); }
    /// Removes all changes that were made to the attributes during a run.
    void ClearAffixes(FProbe* probe = nullptr);

    RandFloat GetAttack() const { return attackAttributeLeaf->GetAttack(); }
    float GetAttackSpeed() const { return attackSpeedAttributeLeaf->GetValue(); }
    float GetCooldownSpeed() const { return cooldownSpeedAttributeLeaf->GetValue(); }
    float GetHealthMax() const { return healthMaxAttributeLeaf->GetValue(); }
    float GetManaMax() const { return manaMaxAttributeLeaf->GetValue(); }
    /// Returns the fraction by which stamina, suites and cards together increase the maximum health. The result is (1 +
    /// the part of stamina) * (1 + all other parts) - 1.
    float GetHealthIncrease() const;
    float GetHealthRecover() const { return healthRecoverAttributeLeaf->GetValue(); }
    float GetManaRecoverScale() const { return manaRecoverScaleAttributeLeaf->GetValue(); }
    float GetCriticalRate() const { return criticalRateAttributeLeaf->GetValue(); }
    float GetCriticalPower() const { return criticalPowerAttributeLeaf->GetValue(); }
    float GetDirectRate() const { return directRateAttributeLeaf->GetValue(); }
    float GetProficient() const { return proficientAttributeLeaf->GetValue(); }
    float GetHurtReduce() const { return hurtReduceAttributeLeaf->GetValue(); }
    float GetAgility() const { return agilityAttributeLeaf->GetValue(); }

    AccumulateExpressLeaf* GetDamageIncreaseAttribute() const { return damageIncreaseAttributeLeaf; }
    FinalAttackAttributeLeaf* GetAttackAttribute() const { return attackAttributeLeaf; }
    AttackAttributeLeaf* GetWeaponAttackAttribute() const { return weaponAttackAttributeLeaf; }
    AccumulateIncreaseExpressLeaf* GetAttackSpeedAttribute() const { return attackSpeedAttributeLeaf; }
    AccumulateIncreaseExpressLeaf* GetHealthMaxAttribute() const { return healthMaxAttributeLeaf; }
    AccumulateIncreaseExpressLeaf* GetManaMaxAttribute() const { return manaMaxAttributeLeaf; }
    AccumulateExpressLeaf* GetProficientAttribute() const { return proficientAttributeLeaf; }
    HeroLeaf* GetHero() const;

protected:
    /// Returns the attribute that is bound to the symbol. For "finalAttack", returns the hero's whole attack.
    AttributeLeaf* FindAttribute(const std::string& symbol, FProbe* probe) override;
    /// Updates the health or mana of the hero after "healthMax" or "manaMax" has changed.
    void AttributeUpdated(AttributeLeaf* attribute, FProbe* probe) override;

private:
    AccumulateExpressLeaf* damageIncreaseAttributeLeaf = New<AccumulateExpressLeaf>();
    FinalAttackAttributeLeaf* attackAttributeLeaf = New<FinalAttackAttributeLeaf>();
    AttackAttributeLeaf* weaponAttackAttributeLeaf = New<AttackAttributeLeaf>();
    AccumulateIncreaseExpressLeaf* attackSpeedAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* cooldownSpeedAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* healthMaxAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateIncreaseExpressLeaf* manaMaxAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    AccumulateExpressLeaf* cardEnergyAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* spiritPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* talentEnergyAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* elementalEnergyAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* limitChargeAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* criticalRateAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* criticalPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* directRateAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* proficientAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* hurtReduceAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* healthRecoverAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* manaRecoverScaleAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* agilityAttributeLeaf = New<AccumulateExpressLeaf>();

    void FormAttributes();
    void FillProperties();
};

} // namespace Zorvan::Game
