/*
 * Changes a hit's damage, or the strength of an affix, according to things like armor, mana,
 * health or stacks. GatherAffectors collects and initialises the affectors of a spell. Affect then
 * adjusts the baseValue or baseScale of a Damage, while RescaleAffix applies the affectors to an
 * Affix. Stacking affectors share one formula, Stacked, for both uses, and their subclasses only
 * supply the number of steps.
 */
#include "earlier/attacks/DamageAffector.h"

#include <algorithm>

#include "earlier/affixes/Affix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/spells/Gather.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(DamageAffector, ArmorScaleDamageAffector, ParentScaleDamageAffector, ConditionCountDamageAffector);
ZORVAN_FIELDS(ScaledDamageAffector, scale);
ZORVAN_FIELDS(ManaCostScaleDamageAffector, _affectBaseValue);
ZORVAN_FIELDS(ManaMaxScaleDamageAffector, _affectBaseValue);
ZORVAN_FIELDS(TargetHealthDamageAffector, _valueType, _useMaxHealth);
ZORVAN_FIELDS(StackingDamageAffector, _minStack);
ZORVAN_FIELDS(ProcedureStackDamageAffector, _sourceBuff);

std::string DamageAffector::GetAttribute(std::string_view, ItemQuality) const {
    return std::string(SkillComponent::NullAttribute);
}

// Combines the listed affectors with those that GatherWith finds for the node. Each is bound to
// the spell here, before its first use.
DamageAffectors GatherAffectors(Spell& spell, const DamageAffectors& listed) {
    DamageAffectors all = GatherWith(spell.GetNode(), listed);
    for (DamageAffector* affector : all) affector->Init(spell);
    return all;
}

void RescaleAffix(const DamageAffectors& affectors, const Damage* damage, Affix& affix) {
    for (DamageAffector* affector : affectors) {
        // The reset must come first. A stacking affector adds to the affix's current scale, so
        // without it the bonus would grow with every call.
        affector->ResetAffix(damage, affix);
        affector->AffectAffix(damage, affix);
    }
}

std::string ScaledDamageAffector::GetAttribute(std::string_view name, ItemQuality quality) const {
    return name == "scale" ? NumberExtention::ToPercent(scale / 100) : DamageAffector::GetAttribute(name, quality);
}

// With an amount of 200 and a scale of 10, the share is 20. It is added either to the damage
// points or, as percentage points, to baseScale.
void ScaledDamageAffector::AddShare(Damage& damage, int amount, bool toBaseValue) const {
    const int share = NumberExtention::MulPercent(amount, scale);
    if (toBaseValue)
        damage.baseValue = damage.baseValue + share;
    else
        damage.baseScale += static_cast<float>(share);
}

void ArmorScaleDamageAffector::Affect(Damage& damage) {
    if (const ProxySkill* body = damage.GetProxy()) AddShare(damage, body->GetArmor(), true);
}

// If the creator, its skill or the Magic is missing, the damage stays unchanged.
void ManaCostScaleDamageAffector::Affect(Damage& damage) {
    const SkillComponent* creator = damage.GetCreater();
    if (const Magic* magic = creator && creator->skill ? creator->skill->GetMagic() : nullptr)
        AddShare(damage, magic->manaCurrentCost, _affectBaseValue);
}

void ManaMaxScaleDamageAffector::Affect(Damage& damage) {
    if (const ProxySkill* body = damage.skill ? damage.skill->GetProxy() : nullptr)
        AddShare(damage, body->mana.max, _affectBaseValue);
}

void TargetHealthDamageAffector::Affect(Damage& damage) {
    const ProxySkill* body = damage.target ? damage.target->GetProxy() : nullptr;
    if (!body) return;
    // Points go through AddShare, where scale is a percentage: 400 health at scale 5 adds 20 to
    // baseValue. Otherwise scale is a plain factor: 40 percent health at scale 0.5 adds 20 to
    // baseScale, and _useMaxHealth counts as 100 percent.
    if (_valueType == CostValueType::value)
        AddShare(damage, _useMaxHealth ? body->health.max : body->health.value, true);
    else
        damage.baseScale += (_useMaxHealth ? 100 : body->health.GetPercent()) * scale;
}

// Multiplies instead of adding: a baseScale of 150 under a parent with 200 becomes 300. A parent
// procedure without an attacker changes nothing.
void ParentScaleDamageAffector::Affect(Damage& damage) {
    if (const ProcedureNode* procedure = _spell->GetParentProcedure(); procedure && procedure->GetAttacker())
        damage.baseScale = NumberExtention::MulPercent(damage.baseScale, procedure->damage->baseScale);
}

// With a baseScale of 100, _minStack 1 and scale 25, three steps give 100 + 2 * 25 = 150, and zero
// steps give 75. The result never drops below 0. If CountSteps returns nullopt, baseScale is kept.
float StackingDamageAffector::Stacked(float baseScale, const Damage* damage) const {
    const std::optional<int> steps = CountSteps(damage);
    return steps ? std::max(baseScale + (static_cast<float>(*steps) - _minStack) * scale, 0.0f) : baseScale;
}

void StackingDamageAffector::Affect(Damage& damage) { damage.baseScale = Stacked(damage.baseScale, &damage); }

void StackingDamageAffector::AffectAffix(const Damage* damage, Affix& affix) {
    affix.SetScale(Stacked(affix.GetScale(), damage));
}

void StackingDamageAffector::ResetAffix(const Damage*, Affix& affix) { affix.SetScale(100); }

void ConditionCountDamageAffector::Init(Spell& spell) {
    StackingDamageAffector::Init(spell);
    CollectionExtention::Init(localAffectConditions, GetNode().GetAll<DamageCondition>());
    for (DamageCondition* condition : localAffectConditions) condition->Init(spell);
}

std::string ConditionCountDamageAffector::GetAttribute(std::string_view name, ItemQuality quality) const {
    if (name == "scale") return StackingDamageAffector::GetAttribute(name, quality);
    return FindAttribute(localAffectConditions, name, quality);
}

// Without damage this returns 0, not nullopt, so Stacked still subtracts _minStack.
std::optional<int> ConditionCountDamageAffector::CountSteps(const Damage* damage) const {
    return damage ? CountAll(localAffectConditions, *damage) : 0;
}

// Counts the stacks of _sourceBuff on the body of the spell if that buff is set, and otherwise
// those of the parent procedure. If the source is not found, nullopt leaves the scale unchanged.
std::optional<int> ProcedureStackDamageAffector::CountSteps(const Damage*) const {
    const ProcedureNode* source = _spell->GetParentProcedure();
    if (_sourceBuff) source = _spell->GetProxy() ? _spell->GetProxy()->buffHandler->Find(_sourceBuff) : nullptr;
    return source ? std::optional(source->GetStack()) : std::nullopt;
}

} // namespace Zorvan::Game::Earlier
