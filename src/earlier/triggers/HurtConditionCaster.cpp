/*
 * Casts spells in response to hits, evasions and knock-backs that a fighter's body reports. For
 * hits, Attach subscribes HurtCast, which adds the criteria met by each accepted hit to
 * conditionNum. When that sum reaches nextConditionCount, the spell is played on the victim, and
 * the sum, the threshold and the cooldown start over. OnFrame moves the cooldown forward, and Init
 * must have gathered the conditions before hits can count.
 */
#include "earlier/triggers/HurtConditionCaster.h"

#include <algorithm>

#include "earlier/attacks/CasterAttachSpell.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/damage/Attacker.h"
#include "earlier/skills/ChainGuard.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HurtConditionCaster, _hurtType, _damageConditions, conditionCount, _minDamage, _invert, _cooldown,
              _magic);
ZORVAN_REGISTER(EvadeConditionCaster, KnockBackConditionCaster);

void HurtConditionCaster::Init() {
    ConditionCaster::Init();
    if (_damageConditions.empty())
        CollectionExtention::Init(localDamageConditions, GetNode().GetAll<DamageCondition>());
    else
        localDamageConditions = _damageConditions;
}

ProxySkill* HurtConditionCaster::FindWatchedBody(Skill* parent) const {
    ProxySkill* body = parent ? parent->GetProxy() : nullptr;
    return casterAttachSelfSpell && body == GetProxy() ? nullptr : body;
}

void HurtConditionCaster::Attach(Skill* parent) {
    ProxySkill* body = FindWatchedBody(parent);
    if (!body) return;
    subscriptions.Add(*body, body->onHurt, {this, &HurtConditionCaster::HurtCast});
    nextConditionCount = conditionCount.Get();
}

void HurtConditionCaster::Detach(Skill* parent) {
    // Uses the same lookup as Attach, so casterAttachSelfSpell has to stay unchanged in between
    // for the subscription to be found again.
    if (const ProxySkill* body = FindWatchedBody(parent)) subscriptions.Remove(&body->onHurt);
}

void HurtConditionCaster::OnFrame() {
    // castLastTime starts at the largest float, so the first cast needs no wait. With a _cooldown
    // of 2, 1.9 plus a frame of 0.25 is cut to 2, which ends the cooldown.
    if (IsCooling()) castLastTime = std::min(castLastTime + Time::GetDelta(), _cooldown);
}

std::string HurtConditionCaster::GetAttribute(DescriptionStream* stream, std::string_view name, int index,
                                              ItemQuality quality) {
    if (name == "conditionCount") return conditionCount.ToString();
    return ConditionCaster::GetAttribute(stream, name, index, quality);
}

void HurtConditionCaster::StartCooldown() {
    castLastTime = 0;
    if (_magic) _magic->StartCooldown();
}

void HurtConditionCaster::HurtCast(Damage* damage) {
    const ChainGuard guard(isPlaying);
    const BattleCharacter* victim = damage->target ? damage->target->GetOwner() : nullptr;
    if (!guard || IsCooling() || (_magic && _magic->IsCooling()) || !victim || !victim->alive) return;
    conditionNum += CountAll(localDamageConditions, *damage);
    // A hit made by this caster's own attacker has already been added to conditionNum, but can't
    // set off a cast itself.
    if (const SkillComponent* own = GetAttacker(); own && own == damage->GetCreater()) return;
    if (!_damageConditions.empty()) Log::Info("Hurt ", conditionNum, "/", nextConditionCount);
    // Returns if the requirements are unmet, or with _invert if they are met. With 3 of 3
    // criteria, 8 damage and a _minDamage of 10, there is no cast, but the sum stays at 3, so a
    // later hit of 10 can cast.
    if ((conditionNum >= nextConditionCount && damage->value >= _minDamage) == _invert) return;

    Spell* spell = GetSpell();
    if (!WithdrawDefectSpells() && spell && NumberExtention::RandPercent(spell->affection.rate)) {
        spell->SetDamage(damage);
        AffectAt(damage->target, damage->target->GetNode());
    }
    // Reached even if the draw failed or there is no spell, so a failed attempt also uses up the
    // criteria and starts the cooldown.
    nextConditionCount = conditionCount.Get();
    conditionNum = 0;
    StartCooldown();
}

void EvadeConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (ProxySkill* body = GetProxy())
        subscriptions.Add(*body, body->onEvade, {this, &EvadeConditionCaster::EvadeCast});
}

void EvadeConditionCaster::EvadeCast(Damage* damage) {
    const ChainGuard guard(isPlaying);
    if (guard && GetSpell() && damage->GetProxy()) GetSpell()->Affect(damage->GetProxy());
}

void KnockBackConditionCaster::Attach(Skill* parent) {
    ConditionCaster::Attach(parent);
    if (ProxySkill* body = parent ? parent->GetProxy() : nullptr)
        subscriptions.Add(*body, body->onKnockBackTarget, {this, &KnockBackConditionCaster::AffectTarget});
}

void KnockBackConditionCaster::AffectTarget(KnockBackArg arg) {
    if (isPlaying) return;
    // Has to come before Answer, so that the spell is cast on the one who was knocked back.
    skill->SetTarget(arg.target);
    Answer();
}

} // namespace Zorvan::Game::Earlier
