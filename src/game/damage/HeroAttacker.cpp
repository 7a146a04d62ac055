/*
 * Turns an attack described in content into a spell that resolves hits. The source links its data
 * on load and creates spells that share it. For a hit, the spell picks a record for the current
 * nesting level, lets one main builder and then the extra builders fill it, hands it to the hit's
 * context and hurts the target. The health that the target has lost decides what the ammo is told.
 */
#include "game/damage/HeroAttacker.h"

#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/ScopeGuard.h"
#include "game/ammo/AmmoTarget.h"
#include "game/roles/BattleRole.h"
#include "game/stats/AttackFormula.h"
#include "game/stats/BattleAttributeSymbol.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(HeroAttackerSourceBranch) {
    ZORVAN_OPTIONAL(_damage, _affixes, overriders, onPlay);
    type.Main("_damage");
}

HeroAttackerLeaf::HeroAttackerLeaf() { onPlay = New<FFlipbookProcedure>(); }

// The damage define, the affix list and the route must be set before this runs, as CreateSpell
// does. Each part likewise gets its inputs before ConstructLeaf is called on it.
void HeroAttackerLeaf::Construct() {
    AttackerLeaf::Construct();
    damageBuilderLeaf->damageDefineData = damageDefineData;
    ConstructLeaf(damageBuilderLeaf);
    sourceBranch = damageDefineData->attackerSourceBranch;

    itemAffixCollectorLeaf->attachmentPort = this;
    itemAffixCollectorLeaf->formulaPtr = damageBuilderLeaf->attackFormulaPointer;
    itemAffixCollectorLeaf->SetRoute(GetRoute());
    ConstructLeaf(itemAffixCollectorLeaf);

    for (DamageBuilderLeaf* extra : GetDamageBuilders())
        if (auto* builder = Cast<HeroDamageBuilderLeafBase>(extra)) builder->damageDefineData = damageDefineData;
    // Null sources, and sources that give no overrider, are skipped. The list therefore holds no
    // null, and CalculateDamage calls its entries without a check.
    for (DamageOverriderSourceBranch* source : damageDefineData->overriderList)
        if (auto* overrider = source ? source->GetAffix<DamageOverriderLeaf>(this, nullptr) : nullptr)
            damageOverriderList.push_back(overrider);
    damageContext->SetBuilder(damageBuilderLeaf);
}

void HeroAttackerLeaf::Mounted(FProbe* probe) {
    AttackerLeaf::Mounted(probe);
    itemAffixCollectorLeaf->Mounted(probe);
}

void HeroAttackerLeaf::Play(FProbe* probe) {
    AttackerLeaf::Play(probe);

    // The first hit uses record 0. If a hook makes this attacker hit again, depth 1 equals size 1,
    // so a second record is added and kept for later nested hits. It is a copy because Init does
    // not set the builder, which a blank record would lack.
    if (depth == depthRecords.size()) depthRecords.push_back(MakeRef<FDungeonDamage>(*damageContext));
    damageContext = depthRecords[depth++];
    // Runs on every way out of Play. A nested hit gives the outer record back. After the outermost
    // hit, record 0 stays current, so GetDamage still has a record to return.
    const ScopeGuard leave([this] {
        if (--depth > 0) damageContext = depthRecords[depth - 1];
    });
    AffectTarget(CalculateDamage(probe));
}

FAmmoTargetProbeContext* HeroAttackerLeaf::CalculateDamage(FProbe* probe) {
    FAmmoTargetProbeContext* target = FDungeonDamage::GetTargetContext(probe);
    if (!target) return nullptr;
    // The first overrider that accepts the target wins, so their order in the content matters. It
    // replaces the attacker's own builder for this hit only.
    const auto overrider = std::find_if(damageOverriderList.begin(), damageOverriderList.end(),
                                        [&](DamageOverriderLeaf* leaf) { return leaf->CanOverride(target); });
    BattleDamageBuilderLeaf* builder = damageBuilderLeaf;
    if (overrider != damageOverriderList.end()) builder = *overrider;

    // Init must come before the builders, because it clears the value, the flags and the tags. It
    // keeps the previous target, so the target is set again for each hit.
    damageContext->Init(probe);
    damageContext->targetRoleBranch = target->GetTargetRole();
    builder->Build(damageContext);
    BuildDamage(damageContext);
    target->SetDamage(damageContext);
    return target;
}

void HeroAttackerLeaf::AffectTarget(FAmmoTargetProbeContext* target) {
    const BattleRoleBranch* role = target ? target->GetTargetRole() : nullptr;
    BattleSurviveBehaviorLeaf* survive = role ? role->GetBattleSurvive() : nullptr;
    if (!survive || !survive->aliveFlag) return;

    const Ref<FAmmoTargetProbeContext> hit = target; // keeps the context if the ammo ends during the hit
    const Ref<FDungeonDamage> damage = hit->GetDamage();
    // Must be read before Hurt. If the target has 30 health and this hit takes 30, the rest is 0
    // and the hit counts as the kill. If it takes 10 and a listener's hit takes the other 20, the
    // rest is 20 and NotifyAttacked is called.
    const float health = role->GetRoleState()->GetHealth();
    survive->Hurt(hit);
    if (!damage || damage->resultValue <= 0) return;
    // Reports a kill only if this hit itself has killed the target. If a listener has killed the target with a further
    // hit, that hit has already reported the kill.
    if (survive->aliveFlag || health - damage->resultValue >= 0.01f)
        hit->NotifyAttacked(this);
    else
        hit->NotifyKilled(this);
}

SpellSourceBranch* HeroAttackerLeaf::GetSource() const { return sourceBranch; }

void HeroAttackerLeaf::AddPortElement(SkillLeaf* element, FProbe* probe) {
    if (auto* builder = Cast<DamageBuilderLeaf>(element))
        AddDamageBuilder(builder);
    else
        damageBuilderLeaf->AddPortElement(element, probe);
}

std::string HeroAttackerLeaf::DescribeProperty(const std::string& propertyName, const std::string& className,
                                               FProbe* probe) {
    std::string answer = damageBuilderLeaf->DescribeProperty(propertyName, className, probe);
    return answer != NoProperty ? answer
                                : DescribeFirstOf(itemAffixCollectorLeaf->GetAffixes(), propertyName, className, probe);
}

// Construct later reads attackerSourceBranch and overriderList from the damage define, so both
// must be filled in here before a spell is created.
void HeroAttackerSourceBranch::DataLoaded() {
    AttackerSourceBranch::DataLoaded();
    _damage->attackerSourceBranch = this;
    damageDefineBase = _damage;
    for (const FBattleModifierDefine& affix : _affixes) affix.LoadData();
    for (DamageOverriderSourceBranch* overrider : overriders)
        if (overrider) overrider->LoadData();
    _damage->overriderList = overriders;
    onPlay->LoadData();
}

SpellLeaf* HeroAttackerSourceBranch::CreateSpell(SkillLeaf* asking, FProbe* probe) {
    auto* leaf = NewFor<HeroAttackerLeaf>(asking);
    leaf->damageDefineData = _damage;
    leaf->GetItemAffixCollector()->affixDataList = _affixes;
    leaf->SetRoute(IItemRoutable::GetRoute(asking));
    leaf->Construct();
    onPlay->CreateAction(leaf->onPlay, asking, probe);
    return leaf;
}

std::string HeroAttackerSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                       FProbe* probe) {
    std::string own;
    if (propertyName == FBattleAttributeSymbol::attack) own = NumberExtention::ToIntText(_damage->GetAttackRand());
    if (propertyName == FBattleAttributeSymbol::wandPower) own = NumberExtention::ToPercent(_damage->_wandPower);
    if (propertyName == FBattleAttributeSymbol::wandPowerHigh) own = NumberExtention::ToPercent(_damage->wandPowerHigh);
    if (!own.empty()) return DescriptorLeaf::ToColorText(own, HeroDamageLibrary::GetDescribeTextColor(*_damage));

    for (const FBattleModifierDefine& affix : _affixes)
        if (std::string answer = affix.DescribeProperty(propertyName, className, probe); answer != NoProperty)
            return answer;
    return onPlay->DescribeProperty(propertyName, className, probe);
}

} // namespace Zorvan::Game
