#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/Statistic.h"
#include "game/stats/VesselConverter.h"

namespace Zorvan::Game {

/// The sum of the five elements' powers, each weighed by the hero's root in that element.
class ElementalPowerAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ElementalPowerAttributeLeaf, AttributeLeaf)
public:
    float GetValue(FProbe* probe = nullptr) override;
    float GetElementalValue(AttributeLeaf* attribute, float elementRoot) const;
    float GetElementalRootScale(float elementRoot) const;

    AccumulateExpressLeaf* GetMetalPowerAttribute() const { return metalPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetWoodPowerAttribute() const { return woodPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetWaterPowerAttribute() const { return waterPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetFirePowerAttribute() const { return firePowerAttributeLeaf; }
    AccumulateExpressLeaf* GetEarthPowerAttribute() const { return earthPowerAttributeLeaf; }
    FElementalRootDefine* elementalRootData = nullptr;
    Ptr<ElementalPowerAttributeSourceAsset> sourceAsset;

private:
    AccumulateExpressLeaf* metalPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* woodPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* waterPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* firePowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* earthPowerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// The primary attributes of a hero class: its base numbers, grown by the cultivation level, and what its equipment
/// adds. Operands under "manaMax" count as fractions here, and those under "healthMax" not at all.
class VesselLeaf : public CultivationPart<CommonFormulaLeaf> {
    ZORVAN_CLASS(VesselLeaf, CultivationPart<CommonFormulaLeaf>)
public:
    void Construct() override;
    /// Whenever a player was loaded.
    void ConstructAttributes();
    /// Takes the base numbers anew, at the cultivation level as it is now.
    void FillProperties();
    /// By the primary or by the battle symbol; none when the attribute table has no such rule.
    CultivateConvertAttributeLeaf* GetConvertAttribute(const std::string& symbol) const;
    /// The main level leads from the basic value to the main top, and the sub level adds up to the sub top.
    float CalculateLevelValue(float basic, float mainTop, float subTop) const;

    CultivateConvertAttributeLeaf* GetDamageIncreaseAttribute() const { return GetConvertAttribute("damageIncrease"); }
    CultivateConvertAttributeLeaf* GetCardEnergyAttribute() const { return GetConvertAttribute("cardEnergy"); }
    CultivateConvertAttributeLeaf* GetSpiritPowerAttribute() const { return GetConvertAttribute("spiritPower"); }
    CultivateConvertAttributeLeaf* GetTalentEnergyAttribute() const { return GetConvertAttribute("talentEnergy"); }
    CultivateConvertAttributeLeaf* GetLimitChargeAttribute() const { return GetConvertAttribute("limitCharge"); }
    CultivateConvertAttributeLeaf* GetHurtReduceAttribute() const { return GetConvertAttribute("hurtReduce"); }
    CultivateConvertAttributeLeaf* GetHealthRecoverAttribute() const { return GetConvertAttribute("healthRecover"); }
    CultivateConvertAttributeLeaf* GetHealthIncreaseAttribute() const { return GetConvertAttribute("healthIncrease"); }

    AttackAttributeLeaf* GetRoleAttackAttribute() const { return roleAttackAttributeLeaf; }
    AttackAttributeLeaf* GetWeaponAttackAttribute() const { return weaponAttackAttributeLeaf; }
    AccumulateIncreaseExpressLeaf* GetHealthMaxAttribute() const { return healthMaxAttributeLeaf; }
    FloatIncreaseExpressLeaf* GetManaMaxAttribute() const { return manaMaxAttributeLeaf; }
    AccumulateExpressLeaf* GetCriticalRateAttribute() const { return criticalRateAttributeLeaf; }
    AccumulateExpressLeaf* GetCriticalPowerAttribute() const { return criticalPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetDirectRateAttribute() const { return directRateAttributeLeaf; }
    AccumulateExpressLeaf* GetAgilityAttribute() const { return agilityAttributeLeaf; }
    FVesselStatisticDefine* basicAttributeData = nullptr;
    FElementalRootDefine* elementalRootData = nullptr;

protected:
    /// Also answers "finalAttack", which is not bound.
    AttributeLeaf* FindAttribute(const std::string& symbol, FProbe* probe) override;

private:
    AccumulateExpressLeaf* strengthAttributeLeaf = New<AccumulateExpressLeaf>();
    ElementalPowerAttributeLeaf* elementalPowerAttributeLeaf = New<ElementalPowerAttributeLeaf>();
    FinalAttackAttributeLeaf* attackAttributeLeaf = New<FinalAttackAttributeLeaf>();
    AttackAttributeLeaf* roleAttackAttributeLeaf = New<AttackAttributeLeaf>();
    AttackAttributeLeaf* weaponAttackAttributeLeaf = New<AttackAttributeLeaf>();
    AccumulateExpressLeaf* spiritAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* intellectAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* mentalAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* staminaAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* defenceAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* healingAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* agilityAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* criticalRateAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* criticalPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* directRateAttributeLeaf = New<AccumulateExpressLeaf>();
    FloatAttributeLeaf* healthMaxBasicAttributeLeaf = New<FloatAttributeLeaf>();
    AccumulateIncreaseExpressLeaf* healthMaxAttributeLeaf = New<AccumulateIncreaseExpressLeaf>();
    FloatIncreaseExpressLeaf* manaMaxAttributeLeaf = New<FloatIncreaseExpressLeaf>();
    VesselBattleConverterLeaf* battleConverterLeaf = New<VesselBattleConverterLeaf>();

    void FormAttributes();
    void ConstructFomulas();
};

} // namespace Zorvan::Game
