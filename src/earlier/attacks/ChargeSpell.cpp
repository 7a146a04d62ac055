/*
 * Works out an amount and adds it to a gauge, such as health, mana, stones or the energy of a
 * treasure. Init combines the configured amount with an affix in chargeValue. Affect then sets the
 * skill's target, rescales that affix from the damage of the hit, and calls the virtual Charge.
 * Most gauges are changed through AddTo, which turns chargeType into a call for points or percent.
 * Spells for amulets and treasures first narrow down the items with Select.
 */
#include "earlier/attacks/ChargeSpell.h"

#include <cmath>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/attacks/DamageAffector.h"
#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/emitters/Emitter.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/ItemSource.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ChargeSpell, _value, chargeType, _chargeAffix, _damageAffectors);
ZORVAN_FIELDS(HealthChargeSpell, _show, _lifeGuard);
ZORVAN_FIELDS(HealthMaxChargeSpell, _minHealth, _fillHealth);
ZORVAN_FIELDS(ShieldChargeSpell, _shieldMax);
ZORVAN_FIELDS(SkillChargeSpell, _invert, _random, _chargeTarget);
ZORVAN_FIELDS(EnergyChargeSpell, _nextRecover);
ZORVAN_REGISTER(ManaChargeSpell, ManaMaxChargeSpell, StoneChargeSpell, CooldownReduceSpell);

void ChargeSpell::Init() {
    Spell::Init();
    localChargeAffix = _chargeAffix ? _chargeAffix.Get() : Get<PropertyAffix>();
    if (localChargeAffix) localChargeAffix->InitFor(*skill);
    localDamageAffectorList = GatherAffectors(*this, _damageAffectors);
    // Must come after localChargeAffix is set, because BuildEquation links its property to
    // chargeValue.
    BuildEquation();
}

void ChargeSpell::BuildEquation() {
    chargeValue->Set(_value);
    if (skill->propertyHandler) skill->propertyHandler->SetItem("chargeValue", chargeValue);
    if (Property* entry = localChargeAffix ? localChargeAffix->GetProperty() : nullptr)
        chargeValue->AddProperty(*entry);
}

float ChargeSpell::GetShownAmount() const { return std::abs(skill ? chargeValue->GetFloat() : _value); }

// Answers "affectRate" with the spell's rate, and other names with the amount. Points lose their
// fraction and sign here, so -12.7 is shown as 12.
std::string ChargeSpell::GetAttribute(DescriptionStream*, std::string_view name, int, ItemQuality) {
    if (name == "affectRate") return PercentText(affection.rate);
    if (chargeType != ChargeValueType::value) return PercentText(GetShownAmount());
    return std::to_string(static_cast<int>(GetShownAmount()));
}

void ChargeSpell::Affect(Skill* target, Vec3, const Quat&, Vec3) {
    // A bullet may strike an enemy, but the charge goes to the side that fired it. The target
    // becomes the root skill of the emitter's skill, or null if there is no such emitter or skill.
    if (const Bullet* bullet = Zorvan::Cast<Bullet>(GetParentProcedure())) {
        const Emitter* creator = bullet->GetCreater();
        target = creator && creator->skill ? creator->skill->GetRoot() : nullptr;
    }
    skill->SetTarget(target);
    // Must happen before Charge, since the scale of this affix feeds into the amount that Charge
    // reads.
    if (localChargeAffix) RescaleAffix(localDamageAffectorList, _damage, *localChargeAffix);
    Charge();
}

// Skips the rescaling that Affect does, so the charge affix keeps its present scale.
void ChargeSpell::StartCharge() {
    skill->SetTarget(GetProxy());
    Charge();
}

// A hit for 80 damage with a percentage of 25 gives 20 points.
std::optional<int> ChargeSpell::GetDamageShare() const {
    return _damage ? std::optional(NumberExtention::MulPercent(_damage->value, GetPercent())) : std::nullopt;
}

// Only the value case goes through the virtual GetValue. Bonuses that a subclass adds there, such
// as healthCharge, therefore do not apply to the percent or damagePercent cases. Without a damage
// to take a share of, nothing is added.
template<class Gauge, class AddPoints, class AddPercent>
void ChargeSpell::AddTo(Gauge* gauge, AddPoints addPoints, AddPercent addPercent) const {
    if (!gauge) return;
    if (chargeType == ChargeValueType::percent)
        (gauge->*addPercent)(GetPercent());
    else if (const std::optional<int> points = chargeType == ChargeValueType::value ? GetValue() : GetDamageShare())
        (gauge->*addPoints)(*points);
}

// Health, mana, shield and stones.

int HealthChargeSpell::GetValue() const {
    // With an amount of 50 and healthCharge at 20, the result is 50 + 10 = 60. A drain grows in
    // the same way, from -50 to -60. Without heroProp the amount stays as it is.
    const int amount = ChargeSpell::GetValue();
    return amount + (heroProp ? NumberExtention::MulPercent(amount, heroProp->healthCharge->GetFloat()) : 0);
}

void HealthChargeSpell::Charge() {
    ProxySkill* body = GetProxy();
    if (!body) return;
    const int change = ChargeBody(*body);
    if (_show) GetOwner()->ShowHealth(change);
}

// Returns the signed change, which Charge passes to ShowHealth. A missing hit counts as a change
// of 0.
int HealthChargeSpell::ChargeBody(ProxySkill& body) const {
    if (chargeType == ChargeValueType::damagePercent) {
        const std::optional<int> share = GetDamageShare();
        return share ? body.AddHealth(*share) : 0;
    }
    const bool isPercent = chargeType == ChargeValueType::percent;
    const int before = body.health.value;
    // Compared without a division, since rounding could miss a drain of exactly the remaining health.
    const bool wouldEmpty =
        isPercent ? before * 100.0 <= -static_cast<double>(GetPercent()) * body.health.max : before <= -GetValue();
    if (!_lifeGuard || !wouldEmpty) return isPercent ? body.AddHealthPercent(GetPercent()) : body.AddHealth(GetValue());
    // With 30 of 100 health and a drain of 30 percent, 30 * 100 <= 30 * 100 holds. Health becomes
    // 1, and the returned change is 1 - 30 = -29.
    body.SetHealth(1);
    return 1 - before;
}

// A share of the damage has no meaning for a maximum here, so damagePercent does nothing.
void HealthMaxChargeSpell::Charge() {
    ProxySkill* body = GetProxy();
    if (!heroProp || !body || _minHealth >= body->health.max || chargeType == ChargeValueType::damagePercent) return;
    IntPropertyNode& maximum = *heroProp->healthMax;
    // The percentage is taken from the source value of the property, not from the body's maximum.
    // A source of 200 and 10 percent give 20.
    const int change =
        chargeType == ChargeValueType::value ? GetValue() : NumberExtention::MulPercent(maximum.source, GetPercent());
    // The maximum is kept both in this property and on the body. Both must receive the same change
    // to stay in step.
    maximum.Set(maximum.source + change);
    body->AddHealthMax(change, _fillHealth);
}

void ManaChargeSpell::Charge() { AddTo(GetProxy(), &ProxySkill::AddMana, &ProxySkill::AddManaPercent); }

void ManaMaxChargeSpell::Charge() {
    if (!heroProp || !GetProxy()) return;
    heroProp->manaMax->Set(heroProp->manaMax->source + GetValue());
    GetProxy()->AddManaMax(GetValue());
}

// Used for the shield points and for the shield's maximum, so both grow by the same rate. With
// shieldCharge at 50, 20 points become 30 and a maximum of 40 becomes 60.
int ShieldChargeSpell::WithBonus(int amount) const {
    return amount + (heroProp ? NumberExtention::MulPercent(amount, heroProp->shieldCharge->GetFloat()) : 0);
}

void ShieldChargeSpell::Charge() {
    ProxySkill* body = GetProxy();
    // Set before the shield is added, because a percent amount is measured against the maximum.
    if (body && _shieldMax > 0) body->SetShieldMax(GetShieldMax());
    AddTo(body, &ProxySkill::AddShield, &ProxySkill::AddShieldPercent);
}

void ShieldChargeSpell::UnCharge() {
    if (ProxySkill* body = GetProxy()) body->SetShieldMax(0);
}

std::string ShieldChargeSpell::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                            ItemQuality quality) {
    if (name == "shieldMax") return std::to_string(GetShieldMax());
    return ChargeSpell::GetAttribute(stream, name, index, quality);
}

void StoneChargeSpell::Charge() { AddTo(GetInventory(), &HeroInventory::AddStone, &HeroInventory::AddStonePercent); }

// Amulets and treasures.

Skill* SkillChargeSpell::GetChargeSkill(const std::vector<Ptr<Skill>>& skills) {
    // Candidates must not be null, which Select ensures before it calls this. After the first
    // match, later calls compare nothing and return the remembered skill.
    for (Skill* candidate : skills)
        if (!_chargeSkill && _chargeTarget == candidate->GetSource()) _chargeSkill = candidate;
    return _chargeSkill;
}

// The first rule that applies wins: the configured item, a random item, all but the targeted item,
// or the targeted item alone. If none applies, the whole list stays. _invert therefore has no
// effect unless the skill targets an item of the right kind.
std::vector<Ptr<Magic>> SkillChargeSpell::Select(std::vector<Ptr<Skill>> skills, SkillGroupId first,
                                                 SkillGroupId last) {
    std::erase(skills, nullptr);
    Skill* target = skill->GetTarget();
    // Compares enum values, so the groups a spell can recharge must lie next to each other in
    // SkillGroupId.
    const bool isTargetOfKind = target && target->GetGroupId() >= first && target->GetGroupId() <= last;
    if (_chargeTarget)
        skills = {GetChargeSkill(skills)};
    else if (_random && !skills.empty())
        skills = {CollectionExtention::RandomElement(skills)};
    else if (isTargetOfKind && _invert)
        std::erase(skills, target);
    else if (isTargetOfKind)
        skills = {target};

    // An entry can be null again at this point, because GetChargeSkill returns null if the
    // configured item is not among the skills. Nothing is recharged then.
    std::vector<Ptr<Magic>> magics;
    for (const Skill* picked : skills)
        if (picked && picked->GetMagic()) magics.emplace_back(picked->GetMagic());
    return magics;
}

void CooldownReduceSpell::Charge() {
    const BattleCharacter* hero = GetHero();
    const SkillGroup* amulets = hero ? hero->GetSkillGroup(SkillGroupId::amulet) : nullptr;
    if (!amulets) return;
    // All amulets are sub-skills of one group, so that group is both the first and the last.
    for (Magic* magic : Select(amulets->subSkills, SkillGroupId::amulet, SkillGroupId::amulet)) ChargeAmulet(*magic);
}

void CooldownReduceSpell::ChargeAmulet(Magic& magic) const {
    // Passes the float directly, so that a reduction of 1.5 keeps its fraction. AddTo would send
    // it through GetValue, which returns an int.
    if (chargeType == ChargeValueType::value)
        magic.ReduceCooldown(chargeValue->GetFloat());
    else
        AddTo(&magic, &Magic::ReduceCooldown, &Magic::ReduceCooldownPrecent);
}

// Unlike the base class, hands the unconverted float to ToText, since a cooldown reduction can
// have a fraction.
std::string CooldownReduceSpell::GetAttribute(DescriptionStream*, std::string_view, int, ItemQuality) {
    return chargeType == ChargeValueType::value ? NumberExtention::ToText(GetShownAmount())
                                                : PercentText(GetShownAmount());
}

void EnergyChargeSpell::Charge() {
    if (!_nextRecover) return ChargeTreasures();
    // Only registers the listener. The treasures and the amount are worked out when the event
    // fires, so changes made until then count. Nothing is registered if the body is not a
    // HeroProxySkill.
    if (auto* body = Zorvan::Cast<HeroProxySkill>(GetProxy()))
        body->nextRecoverChange.AddListener(this, &EnergyChargeSpell::ChargeTreasures);
}

void EnergyChargeSpell::ChargeTreasures() {
    const BattleCharacter* hero = GetHero();
    if (!hero) return;
    std::vector<Ptr<Skill>> treasures;
    // Each treasure has a group of its own, so the list is built from the main skills of three
    // groups. Groups without a valid skill are left out.
    for (const SkillGroupId id : {SkillGroupId::treasure0, SkillGroupId::treasure1, SkillGroupId::treasure2})
        if (const SkillGroup* group = hero->GetSkillGroup(id); group && group->IsSkillValid())
            treasures.push_back(group->skill);
    for (Magic* magic : Select(treasures, SkillGroupId::treasure0, SkillGroupId::treasure2)) ChargeTreasure(*magic);
}

void EnergyChargeSpell::ChargeTreasure(Magic& magic) const {
    AddTo(&magic, &Magic::AddEnergy, &Magic::AddEnergyPercent);
}

} // namespace Zorvan::Game::Earlier
