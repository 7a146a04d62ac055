#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/CultivationPart.h"
#include "game/stats/VesselConverter.h"
#include "game/stats/VesselStatistic.h"

namespace Zorvan::Game {

/// The elemental power of a hero: the sum of the powers of the five elements, each weighted by the hero's root in that
/// element.
class ElementalPowerAttributeLeaf : public AttributeLeaf {
    ZORVAN_CLASS(ElementalPowerAttributeLeaf, AttributeLeaf)
public:
    FElementalRootDefine* elementalRootData = nullptr;
    Ptr<ElementalPowerAttributeSourceAsset> sourceAsset;

    float GetValue(FProbe* probe = nullptr) override;
    float GetElementalValue(AttributeLeaf* attribute, float elementRoot) const;
    float GetElementalRootScale(float elementRoot) const;

    AccumulateExpressLeaf* GetMetalPowerAttribute() const { return metalPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetWoodPowerAttribute() const { return woodPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetWaterPowerAttribute() const { return waterPowerAttributeLeaf; }
    AccumulateExpressLeaf* GetFirePowerAttribute() const { return firePowerAttributeLeaf; }
    AccumulateExpressLeaf* GetEarthPowerAttribute() const { return earthPowerAttributeLeaf; }

private:
    AccumulateExpressLeaf* metalPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* woodPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* waterPowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* firePowerAttributeLeaf = New<AccumulateExpressLeaf>();
    AccumulateExpressLeaf* earthPowerAttributeLeaf = New<AccumulateExpressLeaf>();
};

/// The primary attributes of a hero class, such as strength and stamina: the authored numbers, what the cultivation
/// level adds, and what the equipment adds. Equipment that raises "manaMax" gives a fraction here, and "healthMax" does
/// not count at all.
class VesselLeaf : public CultivationPart<CommonFormulaLeaf> {
    ZORVAN_CLASS(VesselLeaf, CultivationPart<CommonFormulaLeaf>)
public:
    FVesselStatisticDefine* basicAttributeData = nullptr;
    FElementalRootDefine* elementalRootData = nullptr;

    void Construct() override;
    /// Prepares the attributes. This runs whenever a player's save was loaded.
    void ConstructAttributes();
    /// Sets all attributes to the authored numbers, grown by the present cultivation level.
    void FillProperties();
    /// Returns the rule that turns a primary attribute into a battle attribute, by the symbol of either. Returns null
    /// if there is no such rule.
    CultivateConvertAttributeLeaf* GetConvertAttribute(const std::string& symbol) const;
    /// Returns a value at the present cultivation level. The main level leads from the basic value to the main top, and
    /// the sub level adds up to the sub top.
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

protected:
    /// Also finds "finalAttack", which is not bound.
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
