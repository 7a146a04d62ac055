#pragma once

#include "game/stats/AttackAttribute.h"
#include "game/stats/CultivationPart.h"
#include "game/stats/VesselConverter.h"
#include "game/stats/VesselStatistic.h"

namespace Zorvan::Game {

/// The elemental power of a hero: the sum of the powers of the five elements. The stronger the hero's affinity for an
/// element (his elemental root), the more its power counts.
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

/// The primary attributes of a hero class, such as strength and stamina. Each is the sum of the authored number, the
/// part that depends on the cultivation level, and the part from equipment. There are two exceptions: for "manaMax",
/// the part from equipment is a fraction (0.1 adds 10%), and "healthMax" has no part from equipment.
class VesselLeaf : public CultivationPart<CommonFormulaLeaf> {
    ZORVAN_CLASS(VesselLeaf, CultivationPart<CommonFormulaLeaf>)
public:
    FVesselStatisticDefine* basicAttributeData = nullptr;
    FElementalRootDefine* elementalRootData = nullptr;

    void Construct() override;
    /// Prepares the attributes. Called each time a player's save has been loaded.
    void ConstructAttributes();
    /// Sets all attributes to the authored numbers, increased for the current cultivation level.
    void FillProperties();
    /// Returns the leaf that converts a primary attribute to a battle attribute, or null. `symbol` is the symbol of
    /// either attribute.
    CultivateConvertAttributeLeaf* GetConvertAttribute(const std::string& symbol) const;
    /// Returns a value for the current cultivation level. The value grows from `basic` to `mainTop` with the main
    /// level. The sub-level adds a part of `subTop`, and the highest sub-level adds all of it.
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
    /// Returns the attribute that is bound to the symbol. For "finalAttack", returns the hero's whole attack.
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
