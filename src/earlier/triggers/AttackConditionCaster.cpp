/*
 * Turns hits of a chosen attacker into casts of this caster's spell. Attach picks the event to
 * listen to, and AttackCast receives each hit, stores it in _damage and counts the streak of
 * matching hits. TryCast then applies the filters, CanAttack and the required streak length, and
 * Cast handles chance, skipped casts and the cooldown before AffectHit places the spell. The
 * subclasses add their conditions through CanAttack, which relies on the hit and the skill target
 * that AttackCast has set beforehand.
 */
#include "earlier/triggers/AttackConditionCaster.h"

#include <algorithm>

#include "earlier/affixes/PropertyAffix.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/damage/MainAttacker.h"
#include "earlier/heroes/HeroSensor.h"
#include "earlier/skills/ChainGuard.h"
#include "earlier/spells/Gather.h"
#include "earlier/spells/Spell.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/basics/GeometryFunction.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(AttackConditionCaster, _attach, _attachOwner, _preAttack, _attachAttacker, _damageType, repeatDamageType,
              _aim, _requestCategories, _ignoreCategories, _requestFlags, _ignoreFlags, _requestElements,
              _ignoreElements, _minDamage, cooldown, _damageConditions, _propertyAffixes);
ZORVAN_FIELDS(BuffAttackConditionCaster, _buffs, _categories, count);
ZORVAN_FIELDS(StateAttackConditionCaster, _stateCompare);
ZORVAN_FIELDS(DistanceAttackConditionCaster, _distance, _targetAround, _invert);

namespace {

// An empty requested list accepts every hit, while a single ignored kind is enough to reject one.
// With requested {A, B} and ignored {C}, a hit of kinds A and D passes, and a hit of kinds A and C
// fails.
template<class T>
bool PassesKinds(const SharedList<T>& kinds, const std::vector<T>& requested, const std::vector<T>& ignored) {
    const auto isPresent = [&](T kind) { return kinds.Contains(kind); };
    return (requested.empty() || std::ranges::any_of(requested, isPresent)) && std::ranges::none_of(ignored, isPresent);
}

} // namespace

void AttackConditionCaster::Init() {
    ConditionCaster::Init();
    // StartCooldown uses the same limit of 0.01, and the two must stay equal: a longer cooldown
    // needs OnFrame to count it down.
    if (cooldown.GetHigh() < 0.01f) SetEnabled(false);
    localDamageConditions = GatherWith(GetNode(), _damageConditions);
    for (DamageCondition* condition : localDamageConditions) condition->Init(GetSpell());
    ApplyOwnAffixes(_propertyAffixes);
}

void AttackConditionCaster::Attach(Skill* parent) {
    if (_attachAttacker) {
        Listen(*_attachAttacker);
    } else if (_attachOwner) {
        if (ProxySkill* body = GetProxy())
            subscriptions.Add(*body, _preAttack ? body->onPreHitTarget : body->onHitTarget,
                              {this, &AttackConditionCaster::AttackCast});
    } else if (_attach.IsValid()) {
        FollowSkills({this, &AttackConditionCaster::ListenToSlot});
    } else {
        ListenToSkill(parent);
    }
    if (Spell* spell = GetSpell()) spell->Attach(parent);
}

void AttackConditionCaster::ListenToSlot() {
    // The old event must be removed before slotEvent is overwritten, because slotEvent is the key
    // by which the subscription is found.
    subscriptions.Remove(slotEvent);
    slotEvent = ListenToSkill(_attach.GetAttach(skill));
}

const DamageEvent* AttackConditionCaster::ListenToSkill(Skill* source) {
    Attacker* attacker = source ? source->GetAttacker() : nullptr;
    if (!attacker) return nullptr;
    skill->SetTarget(source);
    return Listen(*attacker);
}

const DamageEvent* AttackConditionCaster::Listen(Attacker& attacker) {
    // The events of a ReferenceAttacker belong to the MainAttacker to which it refers.
    MainAttacker* main = attacker.GetMain();
    DamageEvent* event = _preAttack ? attacker.GetOnPreAttack() : attacker.GetOnAttack();
    if (!main || !event) return nullptr;
    subscriptions.Add(*main, *event, {this, &AttackConditionCaster::AttackCast});
    return event;
}

void AttackConditionCaster::Reset() {
    // The streak is dropped only while defectSpells has entries. Otherwise it survives a Reset.
    if (!defectSpells.empty()) damageRepeatCount = 0;
}

void AttackConditionCaster::OnFrame() {
    // castLastTime starts at the largest float, so the first hit isn't held back. The cap makes it
    // end exactly at the cooldown, where IsCooling is false: with a cooldown of 2, 1.99 plus a
    // frame of 0.02 becomes 2.
    if (IsCooling()) castLastTime = std::min(castLastTime + Time::GetDelta(), cooldownNode->GetFloat());
}

void AttackConditionCaster::StartCooldown() {
    // OnFrame doesn't run for a shorter cooldown, which would therefore never end.
    cooldownNode->Set(cooldown.GetHigh() < 0.01f ? 0 : cooldown.Get());
    castLastTime = 0;
}

std::string AttackConditionCaster::GetAttribute(DescriptionStream*, std::string_view name, int, ItemQuality quality) {
    if (name == "repeatDamageType") return std::to_string(repeatDamageType);
    if (name == "cooldown") return cooldown.ToString();
    // Gathers the conditions anew, so the text doesn't depend on Init having filled
    // localDamageConditions.
    return FindAttribute(GatherWith(GetNode(), _damageConditions), name, quality);
}

bool AttackConditionCaster::Counts(const Damage& damage) const {
    // A directCritical hit satisfies direct, critical and directOrCritical alike.
    const bool isBoth = damage.state == DamageState::directCritical;
    const bool isDirect = isBoth || damage.state == DamageState::direct;
    const bool isCritical = isBoth || damage.state == DamageState::critical;
    switch (_damageType) {
    case CastCondition::direct: return isDirect;
    case CastCondition::critical: return isCritical;
    case CastCondition::directOrCritical: return isDirect || isCritical;
    // Each call rolls anew, so Counts must run just once per hit, as it does in AttackCast.
    case CastCondition::procedure: return NumberExtention::RandPercent(damage.procedureRate);
    case CastCondition::dualAttack: return damage.state == DamageState::dualAttack;
    default: return true;
    }
}

void AttackConditionCaster::AttackCast(Damage* damage) {
    const ChainGuard guard(isPlaying);
    if (!guard) return;
    // Must be stored before TryCast, because GetDamageTarget and AffectHit read the hit from here.
    _damage = damage;
    skill->SetTarget(damage->aimTarget);
    if (!Counts(*damage)) {
        damageRepeatCount = 0;
        return;
    }
    // The streak grows even if TryCast then rejects the hit. With repeatDamageType 3, a third
    // match during the cooldown casts nothing, but the next match after the cooldown does, as the
    // count is then 4.
    ++damageRepeatCount;
    TryCast(*damage);
}

bool AttackConditionCaster::PassesFilters(const Damage& damage) const {
    const SkillComponent* own = GetAttacker();
    // With _preAttack the value isn't known yet, so both checks are skipped. Otherwise a hit
    // created by this caster's own attacker is dropped, which keeps the spell from triggering
    // itself.
    if (!_preAttack && ((own && own == damage.GetCreater()) || damage.value < _minDamage)) return false;
    return PassesKinds(damage.categories, _requestCategories, _ignoreCategories) &&
           PassesKinds(damage.flags, _requestFlags, _ignoreFlags) &&
           PassesKinds(damage.elements, _requestElements, _ignoreElements) && CheckAll(localDamageConditions, damage);
}

void AttackConditionCaster::TryCast(Damage& damage) {
    if (!PassesFilters(damage) || !CanAttack()) return;
    if (Spell* spell = GetSpell()) {
        if (Magic* magic = spell->GetMagic()) {
            if (magic->IsCooling()) return;
            magic->StartCooldown();
        }
        spell->SetDamage(&damage);
    }
    if (damageRepeatCount < repeatDamageType) return;
    Cast(true);
    damageRepeatCount = 0;
}

void AttackConditionCaster::Cast(bool) {
    Spell* spell = GetSpell();
    // A failed roll, like a null spell, still reaches onCast below, but it starts no cooldown and
    // plays nothing.
    if (spell && (spell->affection.rate > 99.99f || NumberExtention::RandPercent(spell->affection.rate))) {
        // With affection.repeat 2, the calls that find the counter at 0 and 1 return without
        // invoking onCast, and the call that finds 2 goes on. So one in three successful rolls
        // gets through.
        if (affectDamageRepeatCount++ < spell->affection.repeat) return;
        affectDamageRepeatCount = 0;
        if (spell->affection.procedureCount > 0) spell->affection.Reset();
        StartCooldown();
        // The cooldown has already started here, even if WithdrawDefectSpells returns true and no
        // new spell is played.
        if (!WithdrawDefectSpells()) AffectHit(*spell);
    }
    onCast.Invoke({this, false});
}

void AttackConditionCaster::AffectHit(Spell& spell) {
    Skill* target = GetDamageTarget();
    // Without a target, or with an aim not handled below, the spell appears at this caster's own
    // node. Only x and y come from place; z is this caster's in each case.
    const Node *place = &GetNode(), *turn = &GetNode();
    if (target && (_aim == AimType::focus || _aim == AimType::all)) {
        turn = &target->GetNode();
        place = target->GetOwner() ? target->GetOwner()->skillRoot.Get() : turn;
    } else if (target && _aim == AimType::skill && _damage->skill) {
        place = turn = &_damage->skill->GetNode();
    }
    spell.Affect(target, Vec3(Vec2(place->GetPosition()), GetNode().GetPosition().z), turn->GetRotation());
}

// The subclasses.

bool BuffAttackConditionCaster::CanAttack() const {
    // The base class isn't asked, so the cooldown isn't checked. One of three grounds is enough: a
    // listed buff, a listed category or the number of buffs. Without the test for count >= 1, a
    // count of 0 would accept every target that has a handler.
    const BuffHandler* handler = skill->GetTarget() ? skill->GetTarget()->buffHandler.Get() : nullptr;
    if (!handler) return false;
    const auto isCarried = [handler](const Buff* source) { return handler->Find(source) != nullptr; };
    const auto hasCategory = [this](const Buff* buff) {
        return std::ranges::find_first_of(_categories, buff->buffCategories) != _categories.end();
    };
    return std::ranges::any_of(_buffs, isCarried) || std::ranges::any_of(handler->GetBuffs(), hasCategory) ||
           (count >= 1 && handler->GetCount() >= count);
}

std::string BuffAttackConditionCaster::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                                    ItemQuality quality) {
    return name == "count" ? std::to_string(count) : AttackConditionCaster::GetAttribute(stream, name, index, quality);
}

bool DistanceAttackConditionCaster::CanAttack() const {
    const Skill* target = GetDamageTarget();
    // The base class is asked here, so this subclass does respect the cooldown.
    if (!target || !AttackConditionCaster::CanAttack()) return false;
    const Component* reference = this;
    if (_targetAround) reference = HeroSensor::GetNearTarget(*target, target->GetDirection(), 100, 360);
    // The distances are compared as squares: with _distance 5 the limit is 25, and a target
    // exactly 5 away isn't near. If GetNearTarget returns null, isNear is false, so the hit passes
    // only with _invert.
    const bool isNear =
        reference && GeometryFunction::DistanceSqr2D(reference->GetNode().GetPosition(),
                                                     target->GetNode().GetPosition()) < _distance * _distance;
    return isNear != _invert;
}

} // namespace Zorvan::Game::Earlier
