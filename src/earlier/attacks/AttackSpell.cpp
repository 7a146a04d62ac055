/*
 * Deals hits and changes hits that are under way. Two damage objects matter: targetDamage is the
 * hit that triggered the spell, and localDamage is the one an AttackSpell fills for itself.
 * AttackSpell goes from Affect through Attack to AttackTarget, which either strikes with an
 * attacker or forwards a copy of targetDamage. DamageAffectSpell strikes no blow itself, but
 * writes its stats into damage that already exists. Both kinds play their procedure spells on the
 * target afterwards.
 */
#include "earlier/attacks/AttackSpell.h"

#include "earlier/affixes/DamageFlagAffix.h"
#include "earlier/affixes/PropertyAffix.h"
#include "earlier/attacks/DamageAffector.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/damage/MainAttacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/spells/Gather.h"
#include "earlier/stats/PropertyValue.h"
#include "engine/core/Describe.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(DamageSpell, _damageAffectors, _procedureSpells);
ZORVAN_FIELDS(AttackSpell, _damageScale, attackCount, _attackEffect, attackFlash);
ZORVAN_FIELDS(DamageAffectSpell, _baseAttack, _attackScale, _criticalRate, _criticalPower, _directRate, _elitePower,
              _armorBreak, _propertyAffixes, _plusDamage, _stackAdd);

void DamageSpell::Init() {
    Spell::Init();
    localDamageAffectorList = GatherAffectors(*this, _damageAffectors);
    AddLocalProcedureSpells(_procedureSpells);
}

// The affectors are asked first, and the base class only if they return NullAttribute. They are
// gathered from the node again because localDamageAffectorList is empty until Init has run, which
// it never does for a template.
std::string DamageSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                      ItemQuality quality) {
    const std::string text = FindAttribute(GatherWith(GetNode(), _damageAffectors), name, quality);
    return text != NullAttribute ? text : Spell::GetAttribute(stream, name, index, quality);
}

void DamageSpell::AddLocalProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    for (Spell* spell : spells)
        if (spell &&
            (spell->affection.type == SpellProcedureType::emit || spell->affection.type == SpellProcedureType::hit))
            localProcedureSpellList.emplace_back(spell);
}

void DamageSpell::RemoveProcedureSpells(const std::vector<Ptr<Spell>>& spells) {
    for (const Ptr<Spell>& spell : spells) std::erase(localProcedureSpellList, spell);
}

void DamageSpell::PlayProcedureSpells(Skill* target) const {
    // Loops over a copy, because a spell played here may add or remove procedure spells, and a
    // change to the list during the loop would invalidate its iterators.
    for (Spell* spell : std::vector(localProcedureSpellList))
        if (spell) spell->Affect(target);
}

// AttackSpell

void AttackSpell::Init() {
    DamageSpell::Init();
    attackCountNode->Set(attackCount);
    // An attacker on this node becomes the spell's own attacker. Without one, the spell takes only
    // the property handler of the skill's MainAttacker, so that both work with the same stats.
    if (MainAttacker* own = Get<MainAttacker>()) {
        if (!own->skill) own->SetSpellPropertyHandler(spellProp);
        own->InitFor(*skill);
        SetPropertyHandler(own->GetSpellPropertyHandler());
        own->localSpell = this;
        SetAttacker(own);
    } else if (const auto* shared = Zorvan::Cast<MainAttacker>(skill->GetAttacker())) {
        SetPropertyHandler(shared->GetSpellPropertyHandler());
    }
    damageFlagAffix = Get<DamageFlagAffix>();
    spellProp->SetItem("attackCount", attackCountNode);
    if (_attackEffect) _attackEffect->Init();
}

std::string AttackSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                      ItemQuality quality) {
    return name == "damageScale" ? PercentText(_damageScale) : DamageSpell::GetAttribute(stream, name, index, quality);
}

void AttackSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    if (target) Attack(*target);
}

void AttackSpell::Attack(Skill& target) {
    // A count of 0 hits within this call. From 1 up the routine takes over, so even a single
    // counted attack comes after a delay.
    if (attackCountNode->GetInt() < 1)
        AttackTarget(target);
    else
        StartRoutine(AttackRepeat(&target));
}

Routine AttackSpell::AttackRepeat(Ptr<Skill> target) {
    // With a count of 3, the hits come about 0.1, 0.2 and 0.3 seconds after the start. Count and
    // target are checked again before each hit, so a changed count takes effect midway, and a
    // target that has become null ends the routine.
    co_await Seconds(RepeatSpan);
    for (int i = 0; i < attackCountNode->GetInt() && target; ++i) {
        AttackTarget(*target);
        co_await Seconds(RepeatSpan);
    }
}

// An attacker takes precedence over a triggering hit. With neither, nothing is dealt and no
// procedure spells play.
void AttackSpell::AttackTarget(Skill& target) {
    // A hit of this spell has triggered the spell again.
    if (localDamage == targetDamage) return;
    localDamage->skill = GetParentProcedure() ? GetParentProcedure() : skill.Get();
    localDamage->aimTarget = &target;
    if (Attacker* attacker = GetAttacker())
        AttackWith(*attacker, target);
    else if (targetDamage)
        Forward(target);
}

void AttackSpell::AttackWith(Attacker& attacker, Skill& target) {
    Damage& damage = *localDamage;
    attacker.BuildDamage(damage);
    damage.target = &target;
    // Set before the affectors run, so that they work on this spell's scale. If they bring it down
    // to 0.01 or less, the hit is dropped before AttackBegin and has no follow-up.
    damage.baseScale = _damageScale;
    for (DamageAffector* affector : localDamageAffectorList) affector->Affect(damage);
    if (damage.baseScale <= 0.01f) return;
    attacker.AttackBegin(&target, damage);
    attacker.Attack(&target, damage);
    attacker.AttackEnd(&target, damage);
    FollowUp(target);
}

void AttackSpell::Forward(Skill& target) {
    Damage& copy = *localDamage;
    copy.SetCreater(this);
    // localDamage is reused for every hit, so a constant left from the previous one is cleared
    // before the copy is filled.
    copy.baseConstantValue = 0;
    copy.Assign(*targetDamage);
    copy.Add(*targetDamage);
    // Comes after Assign and Add, so that the copy ends up with this spell's scale and not with
    // that of the triggering hit.
    copy.baseScale = _damageScale;
    if (damageFlagAffix) damageFlagAffix->Write(copy);
    // A copy that is too weak is neither received nor followed up, but Finish still runs for it.
    if (copy.baseScale > 0.01f) {
        target.Receive(copy);
        FollowUp(target);
    }
    copy.Finish();
}

void AttackSpell::FollowUp(Skill& target) const {
    PlayProcedureSpells(&target);
    // The effect appears at the owner's skillRoot, or at the target's own node if it has no owner.
    const Node& place = target.GetOwner() ? *target.GetOwner()->skillRoot : target.GetNode();
    ProcedureNode::PlayEffect(_attackEffect, place.GetPosition(), place.GetRotation());
}

void AttackSpell::AffectDamage(Attacker& targetAttacker) {
    if (!targetDamage) return;
    targetAttacker.BuildDamage(*localDamage);
    targetDamage->Add(*localDamage);
    targetDamage->baseScale += _damageScale;
}

// DamageAffectSpell

void DamageAffectSpell::Init() {
    DamageSpell::Init();
    localPropertyAffixes = GatherWith(GetNode(), _propertyAffixes);
    // The affixes are prepared before BuildEquation, which applies them to the stats.
    InitAllFor(*skill, localPropertyAffixes);
    BuildEquation();
}

// BuildEquation and GetAttribute both walk this table, which keeps key, node and authored value
// together. A new percentage stat needs an entry here and also a line in AffectDamage, or it never
// reaches the hit.
std::array<DamageAffectSpell::Percentage, 6> DamageAffectSpell::GetPercentages() const {
    return {{{"attackScale", attackScale, _attackScale},
             {"attackHighScale", attackHighScale, 0},
             {"criticalRate", criticalRate, _criticalRate},
             {"criticalPower", criticalPower, _criticalPower},
             {"directRate", directRate, _directRate},
             {"elitePower", elitePower, _elitePower}}};
}

void DamageAffectSpell::BuildEquation() {
    baseAttack->Set(_baseAttack);
    spellProp->SetItem("baseAttack", baseAttack);
    for (const auto& [key, stat, authored] : GetPercentages()) {
        stat->Set(authored);
        spellProp->SetItem(key, stat);
    }
    armorBreak->Set(_armorBreak);
    spellProp->SetItem("armorBreak", armorBreak);
    // Comes last because the affixes change the stats, which need their authored values and their
    // keys in spellProp by then.
    for (PropertyAffix* affix : localPropertyAffixes) affix->Affect(this);
}

std::string DamageAffectSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                            ItemQuality quality) {
    // A template is never initialised, so its stats are still 0.
    if (name == "baseAttack") return (skill ? baseAttack->GetRandInt() : _baseAttack).ToString();
    if (name == "armorBreak") return std::to_string(skill ? armorBreak->GetInt() : static_cast<int>(_armorBreak));
    for (const auto& [key, stat, authored] : GetPercentages())
        if (name == key) return PercentText(skill ? stat->GetFloat() : authored);
    return DamageSpell::GetAttribute(stream, name, index, quality);
}

void DamageAffectSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    // A triggering hit is changed alone; the parent's emissions are used only without one. The
    // procedure spells play in either case, even if there was no damage to change.
    if (targetDamage) {
        AffectDamage(*targetDamage);
    } else if (parent && parent->spell) {
        for (const ProcedureNode* emission : parent->spell->GetEmissions())
            if (emission) AffectDamage(*emission->damage);
    }
    PlayProcedureSpells(target);
}

void DamageAffectSpell::AffectDamage(Damage& damage) {
    // The affectors act either on the hit or on the affixes, not on both, so their effect is not
    // counted twice.
    if (localPropertyAffixes.empty())
        for (DamageAffector* affector : localDamageAffectorList) affector->Affect(damage);
    for (PropertyAffix* affix : localPropertyAffixes) RescaleAffix(localDamageAffectorList, &damage, *affix);

    const RandInt own = baseAttack->GetRandInt();
    // Taken before this spell's own attack is added: a hit with a base of 80 to 100 and an
    // attackHighScale of 20 gives 20.
    const int highShare = NumberExtention::MulPercent(damage.baseValue.GetHigh(), attackHighScale->GetFloat());
    if (_plusDamage) {
        // Only the upper end gets highShare: an own attack of 10 to 20 with a highShare of 15
        // gives 10 to 35. The return leaves the hit's scale, critical and other stats below
        // unchanged.
        damage.valuePlus = {own.GetLow(), PropertyValue::Add(own.GetHigh(), highShare)};
        return;
    }
    RandInt added = own + highShare;
    // The exchange hands over the old scale and leaves 100 behind. At a scale of 200, an added 50
    // becomes 100; an attackScale of 30 then brings the hit's scale to 130, not 230.
    if (_stackAdd) added = NumberExtention::MulPercent(added, std::exchange(damage.baseScale, 100.0f));
    damage.baseValue = damage.baseValue + added;
    damage.baseScale += attackScale->GetFloat();
    damage.criticalRate += criticalRate->GetFloat();
    damage.criticalPower += criticalPower->GetFloat();
    damage.directRate += directRate->GetFloat();
    damage.elitePower += elitePower->GetFloat();
    damage.armorBreak += armorBreak->GetInt();
}

} // namespace Zorvan::Game::Earlier
