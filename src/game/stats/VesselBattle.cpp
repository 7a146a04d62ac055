/*
 * Keeps the attributes that a hero fights with, layered on the primary attributes of his vessel.
 * Construct only binds symbols. FillProperties then sets the defaults from the attribute table and
 * adds the vessel's attributes, and ClearAffixes empties the bound attributes and fills them
 * again. When a maximum of health or mana changes, AttributeUpdated tells the hero's state. The
 * static getters reach the instance through the hero's cultivation.
 */
#include "game/stats/VesselBattle.h"

#include "game/cultivation/HeroCultivation.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/AttributeTable.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/Vessel.h"

namespace Zorvan::Game {

VesselBattleLeaf* VesselBattleLeaf::Get(HeroBranch* hero) {
    const HeroCultivationLeaf* cultivation = hero ? hero->GetHero()->GetCultivation() : nullptr;
    return cultivation ? cultivation->vesselBattleLeaf : nullptr;
}

VesselBattleLeaf* VesselBattleLeaf::Get() { return Get(HeroBranch::Get()); }

VesselBattleLeaf* VesselBattleLeaf::Of(const Leaf& leaf) {
    const SkillBranch* object = leaf.GetSkillObject();
    RoleBranch* role = object ? object->GetRoleObject() : nullptr;
    // A role that is not a hero, such as an enemy, gives null and does not fall back to the
    // player's hero. Only a leaf without a role uses the hero from HeroBranch::Get().
    return role ? Get(Cast<HeroBranch>(role)) : Get();
}

void VesselBattleLeaf::Construct() {
    CommonFormulaLeaf::Construct();
    if (GetBindings().empty()) FormAttributes();
}

void VesselBattleLeaf::FormAttributes() {
    using Symbol = FBattleAttributeSymbol;
    BindAttribute(Symbol::attack, weaponAttackAttributeLeaf);
    BindAttribute(Symbol::attackLow, weaponAttackAttributeLeaf->GetValueAttribute());
    BindAttribute(Symbol::attackHigh, weaponAttackAttributeLeaf->GetValueHighAttribute());
    // The two power symbols bind the scales of the same weapon attack whose low and high values
    // are bound above. An operand under attackPower therefore scales the attack, while one under
    // attackLow changes the value itself.
    BindAttribute(Symbol::attackPower, weaponAttackAttributeLeaf->GetScaleAttribute());
    BindAttribute(Symbol::attackPowerHigh, weaponAttackAttributeLeaf->GetScaleHighAttribute());
    BindAttribute(Symbol::healthIncrease, healthMaxAttributeLeaf->GetScaleAttribute());
    BindAttribute(Symbol::manaRecover, manaRecoverScaleAttributeLeaf);
    BindAttribute(Symbol::damageIncrease, damageIncreaseAttributeLeaf);
    BindAttribute(Symbol::attackSpeed, attackSpeedAttributeLeaf);
    BindAttribute(Symbol::cooldownSpeed, cooldownSpeedAttributeLeaf);
    BindAttribute(Symbol::healthMax, healthMaxAttributeLeaf);
    BindAttribute(Symbol::manaMax, manaMaxAttributeLeaf);
    BindAttribute(Symbol::cardEnergy, cardEnergyAttributeLeaf);
    BindAttribute(Symbol::spiritPower, spiritPowerAttributeLeaf);
    BindAttribute(Symbol::talentEnergy, talentEnergyAttributeLeaf);
    BindAttribute(Symbol::elementalEnergy, elementalEnergyAttributeLeaf);
    BindAttribute(Symbol::limitCharge, limitChargeAttributeLeaf);
    BindAttribute(Symbol::criticalRate, criticalRateAttributeLeaf);
    BindAttribute(Symbol::criticalPower, criticalPowerAttributeLeaf);
    BindAttribute(Symbol::directRate, directRateAttributeLeaf);
    BindAttribute(Symbol::proficient, proficientAttributeLeaf);
    BindAttribute(Symbol::hurtReduce, hurtReduceAttributeLeaf);
    BindAttribute(Symbol::healthRecover, healthRecoverAttributeLeaf);
    BindAttribute(Symbol::agility, agilityAttributeLeaf);
}

void VesselBattleLeaf::FillProperties() {
    using Symbol = FBattleAttributeSymbol;
    // The cultivation must be set and must have its vessel before this runs.
    const VesselLeaf& vessel = *GetCultivation()->vesselLeaf;
    const CommonAttributeTableAsset* table = CommonAttributeTableAsset::Get();

    // These attributes start from the value in the table. A symbol without an entry keeps its
    // initial value. Each symbol listed must be bound in FormAttributes, since the attribute is
    // used directly.
    for (const char* symbol : {Symbol::cardEnergy, Symbol::spiritPower, Symbol::talentEnergy, Symbol::limitCharge,
                               Symbol::attackSpeed, Symbol::cooldownSpeed, Symbol::directRate, Symbol::healthRecover})
        if (const CommonAttributeSourceAsset* source = table ? table->GetSource(symbol) : nullptr)
            GetAttribute(symbol)->SetInitial(source->value);

    // Adds the parts converted from primary attributes on top of the defaults. healthIncrease is
    // left out on purpose: the vessel's maximum health, added below, already contains it, and a
    // second entry would count it twice.
    for (const char* symbol : {Symbol::damageIncrease, Symbol::cardEnergy, Symbol::spiritPower, Symbol::talentEnergy,
                               Symbol::limitCharge, Symbol::hurtReduce, Symbol::healthRecover})
        if (AttributeLeaf* converted = vessel.GetConvertAttribute(symbol)) InsertAttribute(symbol, converted, nullptr);

    const AttackAttributeLeaf* weapon = vessel.GetWeaponAttackAttribute();
    weaponAttackAttributeLeaf->AddAttribute(weapon->GetValueAttribute(), weapon->GetValueHighAttribute(), nullptr);
    // The role's attack comes straight from the vessel, while the weapon's attack passes through
    // the battle leaf. The attackPower scale therefore belongs to the weapon's part alone.
    attackAttributeLeaf->roleAttackLeaf = vessel.GetRoleAttackAttribute();
    attackAttributeLeaf->weaponAttackLeaf = weaponAttackAttributeLeaf;
    healthMaxAttributeLeaf->AddAttribute(vessel.GetHealthMaxAttribute());
    manaMaxAttributeLeaf->AddAttribute(vessel.GetManaMaxAttribute());
    criticalRateAttributeLeaf->AddAttribute(vessel.GetCriticalRateAttribute());
    criticalPowerAttributeLeaf->AddAttribute(vessel.GetCriticalPowerAttribute());
    directRateAttributeLeaf->AddAttribute(vessel.GetDirectRateAttribute());
    agilityAttributeLeaf->AddAttribute(vessel.GetAgilityAttribute());
}

float VesselBattleLeaf::GetHealthIncrease() const {
    AttributeLeaf* stamina = GetCultivation()->vesselLeaf->GetHealthIncreaseAttribute();
    const float others = healthMaxAttributeLeaf->GetScaleAttribute()->GetValue();
    // The vessel scales health first and the battle scale applies to that result, so the two
    // multiply. With 0.2 from the vessel and 0.5 from the rest, 1.2 * 1.5 - 1 gives 0.8, not 0.7.
    return (1 + (stamina ? stamina->GetValue() : 0)) * (1 + others) - 1;
}

AttributeLeaf* VesselBattleLeaf::FindAttribute(const std::string& symbol, FProbe* probe) {
    return symbol == "finalAttack" ? attackAttributeLeaf : CommonFormulaLeaf::FindAttribute(symbol, probe);
}

void VesselBattleLeaf::AttributeUpdated(AttributeLeaf* attribute, FProbe* probe) {
    const HeroLeaf* hero = GetHero();
    // Updates that arrive before there is a hero are ignored, as there is no state to refresh.
    if (!hero || !attribute) return;
    const std::string symbol = attribute->GetSymbol();
    if (symbol == FBattleAttributeSymbol::healthMax) hero->GetHeroState()->RefreshHealth(attribute, probe);
    if (symbol == FBattleAttributeSymbol::manaMax) hero->GetHeroState()->RefreshMana(attribute, probe);
}

void VesselBattleLeaf::ClearAffixes(FProbe* probe) {
    // This clears whole attributes, not just the parts from affixes. FillProperties must follow to
    // put back the table defaults and the vessel's parts.
    for (const auto& [symbol, binding] : GetBindings())
        if (binding.entity) binding.entity->Clear(probe);
    FillProperties();
}

HeroLeaf* VesselBattleLeaf::GetHero() const { return GetCultivation() ? GetCultivation()->GetHero() : nullptr; }

} // namespace Zorvan::Game
