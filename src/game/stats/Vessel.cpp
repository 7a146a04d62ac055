/*
 * Computes a hero's primary attributes from authored numbers and the cultivation level. Construct
 * binds the attributes to their symbols and builds the converter to battle attributes.
 * ConstructAttributes comes later: it fills in the initial values, lets the converter prepare its
 * attributes, and then links the elemental settings and the health bonus. Elemental power is
 * summed anew from its five parts on each read.
 */
#include "game/stats/Vessel.h"

#include "game/cultivation/DivineState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/shell/AssetRegistry.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/BattleAttributeSymbol.h"

namespace Zorvan::Game {

float ElementalPowerAttributeLeaf::GetValue(FProbe*) {
    // The roots arrive only in ConstructFomulas. Until then, the elemental power is 0.
    if (!elementalRootData) return 0;
    return GetElementalValue(metalPowerAttributeLeaf, elementalRootData->_metal) +
           GetElementalValue(woodPowerAttributeLeaf, elementalRootData->_wood) +
           GetElementalValue(waterPowerAttributeLeaf, elementalRootData->_water) +
           GetElementalValue(firePowerAttributeLeaf, elementalRootData->_fire) +
           GetElementalValue(earthPowerAttributeLeaf, elementalRootData->_earth);
}

float ElementalPowerAttributeLeaf::GetElementalValue(AttributeLeaf* attribute, float elementRoot) const {
    return attribute->GetValue() * GetElementalRootScale(elementRoot);
}

float ElementalPowerAttributeLeaf::GetElementalRootScale(float elementRoot) const {
    // With a _convertScale of 0.01, a root of 80 gives a scale of 0.8, so an element's power of 50
    // counts as 40. Without the source asset, no element counts.
    return sourceAsset ? sourceAsset->_elementalRoot._convertScale * elementRoot : 0;
}

void VesselLeaf::Construct() {
    CommonFormulaLeaf::Construct();
    // Existing bindings show that an earlier call has done the rest, so the attributes are bound
    // only once.
    if (!GetBindings().empty()) return;
    FormAttributes();
    battleConverterLeaf->thisVesselLeaf = this;
    ConstructLeaf(battleConverterLeaf);
}

void VesselLeaf::FormAttributes() {
    using Symbol = FBattleAttributeSymbol;
    BindAttribute("strength", strengthAttributeLeaf);
    BindAttribute("elementalPower", elementalPowerAttributeLeaf);
    BindAttribute("metalPower", elementalPowerAttributeLeaf->GetMetalPowerAttribute());
    BindAttribute("woodPower", elementalPowerAttributeLeaf->GetWoodPowerAttribute());
    BindAttribute("waterPower", elementalPowerAttributeLeaf->GetWaterPowerAttribute());
    BindAttribute("firePower", elementalPowerAttributeLeaf->GetFirePowerAttribute());
    BindAttribute("earthPower", elementalPowerAttributeLeaf->GetEarthPowerAttribute());
    // The attack symbols stand for the weapon's attack only. The role's own attack has no symbol
    // here, and the sum of both is found as "finalAttack" in FindAttribute.
    BindAttribute(Symbol::attack, weaponAttackAttributeLeaf);
    BindAttribute(Symbol::attackLow, weaponAttackAttributeLeaf->GetValueAttribute());
    BindAttribute(Symbol::attackHigh, weaponAttackAttributeLeaf->GetValueHighAttribute());
    BindAttribute("spirit", spiritAttributeLeaf);
    BindAttribute("intellect", intellectAttributeLeaf);
    BindAttribute("mental", mentalAttributeLeaf);
    BindAttribute("stamina", staminaAttributeLeaf);
    BindAttribute("defence", defenceAttributeLeaf);
    BindAttribute("healing", healingAttributeLeaf);
    BindAttribute(Symbol::agility, agilityAttributeLeaf);
    BindAttribute(Symbol::criticalRate, criticalRateAttributeLeaf);
    BindAttribute(Symbol::criticalPower, criticalPowerAttributeLeaf);
    BindAttribute(Symbol::directRate, directRateAttributeLeaf);
    // Binds the basic value, not the final maximum, so whatever is added under this symbol is
    // still raised by the health increase.
    BindAttribute(Symbol::healthMax, healthMaxBasicAttributeLeaf);
    BindAttribute(Symbol::manaMax, manaMaxAttributeLeaf);
}

void VesselLeaf::ConstructAttributes() {
    FillProperties();
    battleConverterLeaf->ConstructAttributes();
    // Must come after the converter's step, because it looks up the converted health increase
    // there.
    ConstructFomulas();
}

void VesselLeaf::FillProperties() {
    attackAttributeLeaf->roleAttackLeaf = roleAttackAttributeLeaf;
    attackAttributeLeaf->weaponAttackLeaf = weaponAttackAttributeLeaf;
    healthMaxAttributeLeaf->AddAttribute(healthMaxBasicAttributeLeaf);
    // The links above do not depend on authored numbers, so they are made first. Without the
    // numbers, the initial values stay as they are.
    if (!basicAttributeData) return;

    const FVesselStatisticDefine& basic = *basicAttributeData;
    const VesselGrowDefine* grow = FAssetRegistryData::Get()._cultivate.vesselGrow;
    auto grown = [&](float value, float FVesselGrowDefine::*top) {
        // Takes the same member from the tops of the main level and the sub-level. Without a
        // growth table, the authored number is used unchanged. Only strength, healing and maximum
        // health go through this; the other attributes below do not grow with the level.
        return grow ? CalculateLevelValue(value, grow->_mainTop.*top, grow->_subTop.*top) : value;
    };
    strengthAttributeLeaf->SetInitial(grown(basic._strength, &FVesselGrowDefine::_strength));
    healingAttributeLeaf->SetInitial(grown(basic._healing, &FVesselGrowDefine::healing));
    healthMaxBasicAttributeLeaf->SetInitial(grown(basic._healthMax, &FVesselGrowDefine::_healthMax));

    roleAttackAttributeLeaf->SetInitial(basic.attack);
    roleAttackAttributeLeaf->SetInitialHigh(basic.attackHigh);
    spiritAttributeLeaf->SetInitial(basic._spirit);
    intellectAttributeLeaf->SetInitial(basic._intellect);
    mentalAttributeLeaf->SetInitial(basic._mental);
    staminaAttributeLeaf->SetInitial(basic._stamina);
    defenceAttributeLeaf->SetInitial(basic._defence);
    agilityAttributeLeaf->SetInitial(basic._agility);
    criticalRateAttributeLeaf->SetInitial(basic._criticalRate);
    criticalPowerAttributeLeaf->SetInitial(basic._criticalPower);
    manaMaxAttributeLeaf->SetInitial(basic._manaMax);
}

void VesselLeaf::ConstructFomulas() {
    if (const CommonAttributeTableAsset* table = CommonAttributeTableAsset::Get())
        elementalPowerAttributeLeaf->sourceAsset =
            table->GetSource<ElementalPowerAttributeSourceAsset>("elementalPower");
    elementalPowerAttributeLeaf->elementalRootData = elementalRootData;
    // The increase goes into the scale of the maximum health, not into its sum, so it acts as a
    // fraction of the health.
    if (AttributeLeaf* increase = GetHealthIncreaseAttribute())
        healthMaxAttributeLeaf->GetScaleAttribute()->AddAttribute(increase);
}

AttributeLeaf* VesselLeaf::FindAttribute(const std::string& symbol, FProbe* probe) {
    return symbol == "finalAttack" ? attackAttributeLeaf : CommonFormulaLeaf::FindAttribute(symbol, probe);
}

CultivateConvertAttributeLeaf* VesselLeaf::GetConvertAttribute(const std::string& symbol) const {
    return battleConverterLeaf->GetAttribute<CultivateConvertAttributeLeaf>(symbol);
}

float VesselLeaf::CalculateLevelValue(float basic, float mainTop, float subTop) const {
    const DivineStateLeaf* state = GetCultivation() ? GetCultivation()->divineStateLeaf : nullptr;
    const RoleCultivationLevelData* levels = RoleCultivationLevelData::Get();
    if (!state || !levels) return basic;
    auto share = [](int level, int count) {
        // The cast avoids an integer division, which would give 0 below the top level. A count of
        // 0 gives a share of 0 instead of a division by zero, and the clamp stops growth at the
        // top.
        return count > 0 ? Clamp01(static_cast<float>(level) / static_cast<float>(count)) : 0.0f;
    };
    // For basic 10, mainTop 110 and subTop 20, main level 3 of 10 and sub-level 2 of 4 give 10 +
    // 100 * 0.3 + 20 * 0.5 = 50.
    return basic + (mainTop - basic) * share(state->GetMainLevel(), levels->GetMainLevelMax()) +
           subTop * share(state->GetSubLevel(), levels->GetSubLevelMax());
}

} // namespace Zorvan::Game
