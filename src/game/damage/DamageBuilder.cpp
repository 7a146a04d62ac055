/*
 * Fills in the damage record of a hit, for the hero on one side and for enemies and turrets on the
 * other. The hero's builder chooses an attack formula when it is constructed, and each Build asks
 * that formula for a range, draws a value and then applies direct and critical hits in that order.
 * The enemy builder only scales the range of the wand and draws from it.
 */
#include "game/damage/DamageBuilder.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "game/dungeon/gadgets/Turret.h"
#include "game/items/descriptions/PropertyTextColorDefineAsset.h"
#include "game/roles/enemies/Enemy.h"
#include "game/stats/AttackFormula.h"
#include "game/stats/ValueTexts.h"
#include "game/stats/VesselBattle.h"
#include "game/stats/WandStatistic.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FHeroDamageDefine, attack, attackHigh, _wandPower, wandPowerHigh, _knockBackDistance, _tags, _elemental);

Color HeroDamageLibrary::GetDescribeTextColor(const FHeroDamageDefine& define) {
    // An element takes precedence: a physical attack with an element gets the color of the
    // element.
    if (define._elemental != EElemental::None) return ValueTexts::ColorOf(define._elemental);
    return ValueTexts::ColorOf(define.IsPhysical() ? &PropertyTextColorDefineAsset::GetPhysical
                                                   : &PropertyTextColorDefineAsset::GetMagical);
}

std::string BattleDamageBuilderLeaf::DescribeProperty(const std::string&, const std::string&, FProbe*) {
    return std::string(NoProperty);
}

void BattleDamageBuilderLeaf::AddTags(const std::vector<Ptr<DamageTagAsset>>& tagAssets, FDungeonDamage& damage) {
    // Null entries are skipped. The tags are added to those that the damage already has.
    for (const DamageTagAsset* asset : tagAssets)
        if (asset) damage.GetTags().push_back(asset->_tag);
}

void HeroDamageBuilderLeaf::Construct() {
    HeroDamageBuilderLeafBase::Construct();
    // The kind of formula is fixed here, so damageDefineData must be set before Construct. A
    // _wandPower of 0.5 gives the physical formula. If both wand powers are 0, it is the magical
    // one.
    if (damageDefineData->IsPhysical())
        attackFormulaPointer = NewOwned<PhysicalAttackFormulaLeaf>(this);
    else
        attackFormulaPointer = NewOwned<MagicalAttackFormulaLeaf>(this);
    attackFormulaPointer->damageDefineData = damageDefineData;
    ConstructLeaf(attackFormulaPointer);
}

void HeroDamageBuilderLeaf::Build(FProbe* probe) {
    auto* damage = Cast<FDungeonDamage>(probe);
    if (!damage) return;
    const FHeroDamageDefine& define = *damageDefineData;
    const VesselBattleLeaf* vessel = VesselBattleLeaf::Get();
    HeroAttackFormulaLeaf& formula = *attackFormulaPointer;

    // The kind, the tags and the element are written before CalculateAttack gets the damage, so
    // that the formula can take them into account.
    damage->physicalFlag = define.IsPhysical();
    AddTags(define._tags, *damage);
    damage->elementalType = define._elemental;

    const RandFloat range = formula.CalculateAttack(damage);
    damage->valueData = range.Get();
    // The chances of the hero and of the formula are added: 0.1 and 0.05 give 0.15. Without a
    // vessel, only the formula's chance counts.
    if (NumberExtention::RandRate((vessel ? vessel->GetDirectRate() : 0) + formula.GetDirectRate())) {
        damage->SetDirect(true);
        damage->valueData = range.GetHigh();
    }
    if (NumberExtention::RandRate((vessel ? vessel->GetCriticalRate() : 0) + formula.GetCriticalRate())) {
        damage->SetCritical(true);
        // Multiplies the value that the direct hit may have replaced, so the two effects combine.
        // For a range from 10 to 20, a direct hit gives 20, and critical powers of 0.3 and 0.2
        // then make it 20 × 1.5 = 30.
        damage->valueData =
            damage->valueData * (1 + (vessel ? vessel->GetCriticalPower() : 0) + formula.GetCriticalPower());
    }
    damage->knockBackDistanceValue = define._knockBackDistance;
}

void HeroDamageBuilderLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    // A combinable element receives the formula and attaches itself to it. Other elements are
    // passed on to the formula's own port.
    if (auto* combinable = Cast<IFormulaCombinable>(element))
        combinable->AttachFormula(attackFormulaPointer, probe);
    else
        attackFormulaPointer->AddPortElement(element, probe);
}

std::string HeroDamageBuilderLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                    FProbe* probe) {
    return DescribeOne(attackFormulaPointer, propertyName, className, probe);
}

void EnemyDamageBuilderLeaf::Build(FProbe* probe) {
    auto* damage = Cast<FDungeonDamage>(probe);
    if (!damage || !statisticData) return;
    // The scale stays 1 if the attacker is neither an enemy nor a turret.
    float scale = 1;
    if (const EnemyBranch* enemy = GetEnemyObject())
        scale = enemy->GetEnemyState()->GetAttackScale();
    else if (const TurretBranch* turret = GetTurretObject())
        scale = turret->GetTurret()->CalculateGetAttackScale();
    // The range is scaled before the value is drawn: 10 to 20 with a scale of 1.5 is drawn as 15
    // to 30.
    damage->valueData = (statisticData->GetAttackRand() * scale).Get();
}

EnemyBranch* EnemyDamageBuilderLeaf::GetEnemyObject() const { return Cast<EnemyBranch>(GetObject()); }
TurretBranch* EnemyDamageBuilderLeaf::GetTurretObject() const { return Cast<TurretBranch>(GetObject()); }

} // namespace Zorvan::Game
