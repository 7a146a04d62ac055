#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/CommonFormula.h"
#include "game/stats/Statistic.h"

namespace Zorvan::Game {

class HeroBranch;
class HeroLeaf;

/// The attributes of a hero class that fights read. Each stands on the primary attributes; during a run, cards, runes
/// and equipment add operands by symbol.
class VesselBattleLeaf : public CultivationPart<CommonFormulaLeaf> {
    ZORVAN_CLASS(VesselBattleLeaf, CultivationPart<CommonFormulaLeaf>)
public:
    /// Those of a hero, of the hero who plays now, and of the hero whom a leaf serves. None without such a hero. A leaf
    /// whose object has not been given a role yet serves the hero who plays.
    static VesselBattleLeaf* Get(HeroBranch* hero);
    static VesselBattleLeaf* Get();
    static VesselBattleLeaf* Of(const Leaf& leaf);

    void Construct() override;
    /// After the primary attributes have done the same.
    void ConstructAttributes() { FillProperties(); }
    /// Drops all that a run has added.
    void ClearAffixes(FProbe* probe = nullptr);

    RandFloat GetAttack() const { return attackAttributeLeaf->GetAttack(); }
    float GetAttackSpeed() const { return attackSpeedAttributeLeaf->GetValue(); }
    float GetCooldownSpeed() const { return cooldownSpeedAttributeLeaf->GetValue(); }
    float GetHealthMax() const { return healthMaxAttributeLeaf->GetValue(); }
    float GetManaMax() const { return manaMaxAttributeLeaf->GetValue(); }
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
    /// Also answers "finalAttack", which is not bound.
    AttributeLeaf* FindAttribute(const std::string& symbol, FProbe* probe) override;
    /// A changed "healthMax" or "manaMax" reaches the hero's gauges.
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
