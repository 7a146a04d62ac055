/*
 * Works out the damage range of a hero's attack from its damage definition and from operands that
 * are bound by symbol. Construct ties the symbols to attributes, and the derived classes also fill
 * in starting values from damageDefineData, which must be set before. CalculateAttack asks the
 * virtual CalculateBaseAttack for the range of a spell or a wand, scales it and adds the
 * additional damage. DescribeProperty reads the same attributes for texts.
 */
#include "game/stats/AttackFormula.h"

#include "framework/basics/NumberExtention.h"
#include "game/ammo/AmmoTarget.h"
#include "game/ammo/CommonBullet.h"
#include "game/damage/DamageBuilder.h"
#include "game/roles/heroes/Hero.h"
#include "game/spells/ServedRole.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

void HeroAttackFormulaLeaf::Construct() {
    using Symbol = FBattleAttributeSymbol;
    CommonFormulaLeaf::Construct();
    // An operand under this symbol must reach both ends of the range, so a pair of methods is
    // bound here instead of a single attribute.
    BindDelegate(Symbol::attack, std::bind_front(&HeroAttackFormulaLeaf::AddAttackAttribute, this),
                 std::bind_front(&HeroAttackFormulaLeaf::RemoveAttackAttribute, this));
    BindAttribute(Symbol::attackPlus, plusAttributeLeaf);
    BindAttribute(Symbol::attackHigh, attackHighAttributeLeaf);
    BindAttribute(Symbol::attackPower, attackPowerAttributeLeaf);
    BindAttribute(Symbol::directRate, directRateAttributeLeaf);
    BindAttribute(Symbol::criticalRate, criticalRateAttributeLeaf);
    BindAttribute(Symbol::criticalPower, criticalPowerAttributeLeaf);
}

void HeroAttackFormulaLeaf::AddAttackAttribute(AttributeLeaf* attribute, FProbe* probe) {
    attackAttributeLeaf->AddAttribute(attribute, probe);
    attackHighAttributeLeaf->AddAttribute(attribute, probe);
}

void HeroAttackFormulaLeaf::RemoveAttackAttribute(AttributeLeaf* attribute, FProbe* probe) {
    attackAttributeLeaf->RemoveAttribute(attribute, probe);
    attackHighAttributeLeaf->RemoveAttribute(attribute, probe);
}

RandFloat HeroAttackFormulaLeaf::CalculateAttack(FProbe* probe) {
    // Only the base attack is scaled: 10 to 20 with a factor of 1.5 and additional damage of 3
    // gives 18 to 33.
    return CalculateBaseAttack(probe) * CalculateIncrease(probe) + CalculatePlus(probe);
}

float HeroAttackFormulaLeaf::CalculateIncrease(FProbe* probe) {
    const VesselBattleLeaf* vessel = VesselBattleLeaf::Of(*this);
    // Without a vessel the factor is 1, which leaves the base attack unchanged. An increase of 0.2
    // gives 1.2.
    return 1 + (vessel ? vessel->GetDamageIncreaseAttribute()->GetValue(probe) : 0);
}

RandFloat HeroAttackFormulaLeaf::CalculatePlus(FProbe* probe) {
    float low = plusAttributeLeaf->GetValueLow(probe), high = plusAttributeLeaf->GetValueHigh(probe);
    // The bullet is found through the parent of the probe, not through the probe itself. Without a
    // probe, a hit context or a bullet, only this formula's own part is used.
    const auto* hit = probe ? Cast<FAmmoTargetProbeContext>(probe->GetParent()) : nullptr;
    if (const CommonBulletBranch* bullet = hit ? hit->GetBullet() : nullptr) {
        RandAttributeLeaf* plus = bullet->GetLeaf()->GetDamagePlusAttribute();
        low += plus->GetValueLow(probe);
        high = std::max(low, high) + plus->GetValueHigh(probe);
    }
    return {low, high};
}

HeroBranch* HeroAttackFormulaLeaf::GetHero() const { return GetServedRole<HeroBranch>(*this); }

std::string HeroAttackFormulaLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                    FProbe* probe) {
    using Symbol = FBattleAttributeSymbol;
    for (const char* symbol : {Symbol::directRate, Symbol::criticalRate, Symbol::criticalPower})
        if (propertyName == symbol) return ValueTexts::Share(GetAttribute(symbol)->GetValue(probe));
    return CommonFormulaLeaf::DescribeProperty(propertyName, className, probe);
}

void MagicalAttackFormulaLeaf::Construct() {
    HeroAttackFormulaLeaf::Construct();
    attackAttributeLeaf->SetInitial(damageDefineData->attack);
    attackHighAttributeLeaf->SetInitial(damageDefineData->attackHigh);
    // Both symbols feed the same attribute. It starts at 1, so a spell without such operands keeps
    // its plain attack.
    BindAttribute(FBattleAttributeSymbol::spiritPower, magicPowerAttributeLeaf);
    BindAttribute(FBattleAttributeSymbol::elementalEnergy, magicPowerAttributeLeaf);
}

RandFloat MagicalAttackFormulaLeaf::CalculateBaseAttack(FProbe* probe) {
    const float power = magicPowerAttributeLeaf->GetValue(probe);
    const RandFloat attack(attackAttributeLeaf->GetValue(probe) * power,
                           attackHighAttributeLeaf->GetValue(probe) * power);
    // An attack of 10 to 15 with magic power 1.5 becomes 15 to 22.5, and attack power 0.2 raises
    // that to 18 to 27.
    return attack * (1 + attackPowerAttributeLeaf->GetValue(probe));
}

std::string MagicalAttackFormulaLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) {
    if (propertyName != FBattleAttributeSymbol::attack)
        return HeroAttackFormulaLeaf::DescribeProperty(propertyName, className, probe);
    // The text includes magic power and attack power, but neither the damage increase nor the
    // additional damage.
    return DescriptorLeaf::ToColorText(NumberExtention::ToIntText(CalculateBaseAttack(probe)),
                                       HeroDamageLibrary::GetDescribeTextColor(*damageDefineData));
}

void PhysicalAttackFormulaLeaf::Construct() {
    HeroAttackFormulaLeaf::Construct();
    wandPowerAttributeLeaf->SetInitial(damageDefineData->_wandPower);
    wandPowerHighAttributeLeaf->SetInitial(damageDefineData->wandPowerHigh);
    BindAttribute(FBattleAttributeSymbol::wandPower, wandPowerAttributeLeaf);
    BindAttribute(FBattleAttributeSymbol::wandPowerHigh, wandPowerHighAttributeLeaf);
}

RandFloat PhysicalAttackFormulaLeaf::CalculateBaseAttack(FProbe* probe) {
    const VesselBattleLeaf* vessel = VesselBattleLeaf::Of(*this);
    const RandFloat finalAttack = vessel ? vessel->GetAttack() : RandFloat();
    // The high wand power takes its share from the upper end alone and adds the same amount to
    // both ends. A hero's attack of 10 to 20 with powers 0.5 and 0.1 gives 5 to 10 plus 2, which
    // is 7 to 12.
    const RandFloat wand = finalAttack * wandPowerAttributeLeaf->GetValue(probe) +
                           wandPowerHighAttributeLeaf->GetValue(probe) * finalAttack.GetHigh();
    const RandFloat attack(attackAttributeLeaf->GetValue(probe), attackHighAttributeLeaf->GetValue(probe));
    // With an own attack of 1 to 3, the 7 to 12 from above becomes 8 to 15, and attack power 0.2
    // makes it 9.6 to 18.
    return (attack + wand) * (1 + attackPowerAttributeLeaf->GetValue(probe));
}

std::string PhysicalAttackFormulaLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                        FProbe* probe) {
    // A wand shows its two powers as percentages, with bound operands included. Other names, even
    // "attack", go to the base class.
    if (propertyName != FBattleAttributeSymbol::wandPower && propertyName != FBattleAttributeSymbol::wandPowerHigh)
        return HeroAttackFormulaLeaf::DescribeProperty(propertyName, className, probe);
    return DescriptorLeaf::ToColorText(NumberExtention::ToPercent(GetAttribute(propertyName)->GetValue(probe)),
                                       HeroDamageLibrary::GetDescribeTextColor(*damageDefineData));
}

} // namespace Zorvan::Game
