/*
 * Implements what the bodies of fighters share: gauges and stats, the calculation of a hit, stuns,
 * knock-backs, and the passing of clip events to the running cast. Hurt decides on evasion, rolls
 * the damage, lets WorkOutValue lower the shield and raises the events; reducing health and
 * calling Break and Dead is left to subclasses. A stagger ends the running cast through Finish.
 * Stats come from propertyHandler, which Init does not create here, so the functions that use it
 * accept null.
 */
#include "earlier/bodies/ProxySkill.h"

#include <algorithm>

#include "earlier/affixes/Affix.h"
#include "earlier/buffs/Buff.h"
#include "earlier/buffs/BuffHandler.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/casting/ChargeCaster.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/monsters/Enemy.h"
#include "earlier/stats/CharacterPropertyHandler.h"
#include "earlier/stats/PropertyValue.h"
#include "engine/core/CheckedField.h"
#include "engine/core/Log.h"
#include "engine/scene/Time.h"
#include "framework/basics/NumberExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(ProxySkill) {
    ZORVAN_OPTIONAL(_health, _shield, _mana, _armor, _defence, _evadeRate, _moveSpeed);
    SetLimits(type, "_health", 1);
}

// Handlers that already exist are kept if this runs again. Only the maximums are set, so a
// subclass can still change them before it calls FillProperties.
void ProxySkill::Init() {
    Skill::Init();
    stateQueue->Construct(*this);
    if (!_affixHandler) {
        _affixHandler = MakeRef<AffixHandler>();
        _affixHandler->Init(*this);
    }
    if (!buffHandler) {
        buffHandler = MakeRef<BuffHandler>();
        buffHandler->Init(*this);
    }
    health.max = _health;
    shield.max = _shield;
    mana.max = _mana;
}

void ProxySkill::FillProperties() {
    health.Fill();
    shield.Fill();
    mana.Fill();
}

Vec3 ProxySkill::GetCenter() const {
    return _owner && _owner->skillRoot ? _owner->skillRoot->GetPosition() : Skill::GetCenter();
}

// Gauges and stats.

namespace {

// With fill, 80 of 100 raised by 20 becomes 100 of 120; without it, the value stays 80. If the
// maximum does not rise, fill is ignored.
void AddToMaximum(PercentInt& gauge, int value, bool fill) {
    gauge.max += value;
    if (value < 1)
        gauge.Fix();
    else if (fill)
        gauge.value += value;
}

} // namespace

void ProxySkill::AddHealthMax(int value, bool fill) { AddToMaximum(health, value, fill); }
void ProxySkill::AddManaMax(int value) { AddToMaximum(mana, value, true); }

void ProxySkill::SetHealthMax(int value) {
    health = PercentInt(value);
    if (HeroPropertyHandler* stats = GetHeroPropertyHandler()) stats->healthMax->Set(value);
}

void ProxySkill::SetShieldMax(int value) {
    shield.max = value;
    shield.Fix();
}

// Stops at 0: an armor of 30 that loses 50 becomes 0.
int ProxySkill::AddArmor(int value) {
    SetArmor(std::max(GetArmor() + value, 0));
    return GetArmor() - value;
}

CharacterPropertyHandler* ProxySkill::GetCharacterPropertyHandler() const {
    return Zorvan::Cast<CharacterPropertyHandler>(propertyHandler);
}
HeroPropertyHandler* ProxySkill::GetHeroPropertyHandler() const {
    return Zorvan::Cast<HeroPropertyHandler>(propertyHandler);
}
MonsterPropertyHandler* ProxySkill::GetMonsterPropertyHandler() const {
    return Zorvan::Cast<MonsterPropertyHandler>(propertyHandler);
}

float ProxySkill::GetMoveScale() const {
    const CharacterPropertyHandler* stats = GetCharacterPropertyHandler();
    return stats ? stats->moveScale->GetFloat() : 100;
}

float ProxySkill::GetRotateScale() const {
    const CharacterPropertyHandler* stats = GetCharacterPropertyHandler();
    return stats ? stats->rotateScale->GetFloat() : 100;
}

void ProxySkill::AddMoveScale(Property& property) {
    if (propertyHandler) propertyHandler->Add("moveScale", property);
}
void ProxySkill::RemoveMoveScale(Property& property) {
    if (propertyHandler) propertyHandler->Remove("moveScale", property);
}
void ProxySkill::AddRotateScale(Property& property) {
    if (propertyHandler) propertyHandler->Add("rotateScale", property);
}
void ProxySkill::RemoveRotateScale(Property& property) {
    if (propertyHandler) propertyHandler->Remove("rotateScale", property);
}

bool ProxySkill::AddOwnProperty(std::string_view key, Property& property, std::string_view kind) {
    // A missing table says nothing about the key, so this case is not logged.
    if (!propertyHandler) return false;
    if (propertyHandler->Add(key, property)) return true;
    Log::Error("Invalid ", kind, " property key: ", key);
    return false;
}

// Taking hits.

void ProxySkill::Receive(Damage& damage) {
    // Keeps the record alive, since listeners may release theirs during the hit.
    const Ref<Damage> held = &damage;
    Hurt(damage);
}

// A hit without a creator only gets its target set; its value stays as it came. onPreHitTarget is
// raised before the evasion roll, so listeners can still change the record. An evaded hit breaks
// no armor, leaves the shield alone and raises onEvade in place of the hit events.
void ProxySkill::Hurt(Damage& damage) {
    using NumberExtention::RandPercent;
    damage.target = this;
    if (!damage.GetCreater()) return;
    const Ptr<ProxySkill> attacker = damage.GetProxy();
    if (attacker) attacker->onPreHitTarget.Invoke(&damage);

    if (const float evadeRate = GetEvadeRate(); evadeRate > 0.01f && RandPercent(evadeRate)) {
        damage.defenceState = DefenceState::evade;
        onEvade.Invoke(&damage);
        return;
    }
    // Done before WorkOutValue, so this hit already meets the lowered armor.
    if (damage.armorBreak >= 1) AddArmor(-damage.armorBreak);

    const bool isDirect = RandPercent(damage.directRate);
    if (isDirect) damage.state = DamageState::direct;
    const int roll = isDirect ? damage.baseValue.GetHigh() : damage.baseValue.Get();
    if (roll >= 1) damage.value = WorkOutValue(damage, roll);

    if (attacker) attacker->onHitTarget.Invoke(&damage);
    onHurt.Invoke(&damage);
}

/// value = ((roll * scale + constant - armor / 10) - shield) * (1 - defence) * critical power + valuePlus
int ProxySkill::WorkOutValue(Damage& damage, int roll) {
    using NumberExtention::MulPercent;
    constexpr int ArmorPerPoint = 10;
    // Example: a roll of 100 at scale 150 plus a constant of 10 is 160. Armor 50 makes it 155, a
    // shield of 55 leaves 100, and defence 20 leaves 80. A critical power of 50 means 250 percent,
    // which gives 200. valuePlus is added last, so nothing scales it.
    int value = PropertyValue::Add(MulPercent(roll, damage.baseScale), damage.baseConstantValue.Get());
    // armorCrack ignores that much armor for this hit only; magical hits skip armor altogether,
    // but not the shield.
    if (!damage.IsMagical()) value = std::max(value - std::max(GetArmor() - damage.armorCrack, 0) / ArmorPerPoint, 0);

    const int shieldBefore = shield.value;
    shield.value = std::max(shieldBefore - value, 0);
    value -= shieldBefore;
    value -= MulPercent(value, GetDefence());
    // A shield larger than the hit leaves a negative value: 30 against 50 gives -20. Hits with a
    // scale are raised to at least 1 here.
    if (damage.baseScale > 0.01f) value = std::max(value, 1);

    if (NumberExtention::RandPercent(damage.criticalRate)) {
        damage.state = damage.state == DamageState::direct ? DamageState::directCritical : DamageState::critical;
        value = MulPercent(value, damage.criticalPower + 200);
    }
    return PropertyValue::Add(value, damage.valuePlus.Get());
}

// breakStun counts only while the fighter casts or prepares. With hitStun 0.5, breakStun 0.5 and a
// stun defence of 40, a casting fighter is stunned for 0.6 seconds. Results up to 0.1 seconds only
// play the hurt animation.
bool ProxySkill::Break(const Damage& damage) {
    const float full = damage.hitStun + (stateQueue->animateState || preparing ? damage.breakStun : 0);
    const float seconds = full - full * GetStunDefence() * 0.01f;
    if (seconds <= 0.001f) return false;
    if (seconds > 0.1f)
        BreakStun(seconds);
    else
        BreakHurt();
    return true;
}

void ProxySkill::BreakHurt() {
    preparing = false;
    Finish();
    if (_owner) _owner->SetHurtAnimation();
}

void ProxySkill::BreakStun(float duration) {
    preparing = false;
    Finish();
    // BreakStunTask reads this time anew each frame, so moving it extends a running stun: a hit
    // 0.5 seconds into a stun of 1 second makes it last 1.5 seconds in all.
    stunTime = Time::GetNow();
    if (!stunTask.IsRunning()) StartRoutine(stunTask, BreakStunTask(duration));
}

Routine ProxySkill::BreakStunTask(float duration) {
    breakStun = true;
    while (Time::GetNow() - stunTime < duration) co_await NextFrame();
    breakStun = false;
}

void ProxySkill::Dead(Damage& damage) {
    // Cleared before onDead is raised, so a listener can revive the fighter by setting it again.
    // MonsterProxySkill::Dead checks for that.
    if (_owner) _owner->alive = false;
    if (buffHandler)
        for (Buff* buff : buffHandler->GetBuffs()) buff->NotifyDestroy();
    onDead.Invoke(&damage);
}

bool ProxySkill::Knock(Vec2 direction, float force, float duration) {
    // onKnockEnd is not raised in this case, so a caller that waits for it must handle the false
    // result.
    if (!_owner || !_owner->movement) return false;
    knockingBack = true;
    onKnockEnd.AddListener(this, &ProxySkill::KnockEnded);
    _owner->movement->StartMove(direction, force, duration, &onKnockEnd);
    return true;
}

void ProxySkill::StopKnock() {
    if (_owner && _owner->movement) _owner->movement->StopMove();
    // Raised even if nothing was moving, so listeners must accept an end without a knock.
    onKnockEnd.Invoke();
}

bool ProxySkill::SetStun(IntProperty& property) {
    if (const Enemy* enemy = Zorvan::Cast<Enemy>(_owner); enemy && enemy->IsBoss()) return false;
    stunNode->AddProperty(property);
    return true;
}

void ProxySkill::RemoveStun(IntProperty& property) { stunNode->RemoveProperty(property); }

// The fighter's current action.

AnimationCaster* ProxySkill::GetRunningCaster() const {
    // Null when no attack animation runs; Cast, Act, Fade and Scale then do nothing.
    return stateQueue->animateState ? stateQueue->animateState->animateCaster.Get() : nullptr;
}

void ProxySkill::Use(int id) {
    Use();
    input = id;
}

void ProxySkill::Cancel(int) {
    Cancel();
    input = -1;
}

void ProxySkill::Cast() {
    if (AnimationCaster* caster = GetRunningCaster()) caster->Cast();
}

void ProxySkill::Act(int id) {
    if (AnimationCaster* caster = GetRunningCaster()) caster->Act(id);
}

void ProxySkill::Fade() {
    if (AnimationCaster* caster = GetRunningCaster()) caster->Fade();
}

void ProxySkill::Scale(float speed) {
    if (AnimationCaster* caster = GetRunningCaster()) caster->SetAnimationScale(speed);
}

void ProxySkill::Finish() {
    if (stateQueue->animateState) stateQueue->animateState->Detach();
}

void ProxySkill::End() {
    SetAttacking(false);
    preparing = false;
    // SetAttacking ends the cast only if the fighter was attacking. This call also ends one that
    // runs without that flag.
    Finish();
}

void ProxySkill::SetAttacking(bool value) {
    if (std::exchange(_attacking, value) && !value) Finish();
}

float ProxySkill::GetChargePercent() const {
    const ChargeCaster* caster = stateQueue->chargeState ? stateQueue->chargeState->charger.Get() : nullptr;
    return caster ? caster->GetChargePercent() : -1;
}

float ProxySkill::GetAnimationSpeed() const {
    // A running attack animation takes precedence over a charge; with neither, the speed is 1.
    if (const AnimationCaster* caster = GetRunningCaster()) return caster->GetAnimationSpeed();
    const ChargeCaster* caster = stateQueue->chargeState ? stateQueue->chargeState->charger.Get() : nullptr;
    return caster ? caster->chargeAnimationSpeed : 1;
}

// Targets and templates.

void ProxySkill::SetTarget(Skill* value) {
    // Must be read before _target changes. The events also come first, so their listeners still
    // see the old target.
    const bool wasAlive = IsTargetAlive();
    if (wasAlive && value) onAimTarget.Invoke();
    if (!wasAlive && !value) onAimCancel.Invoke();
    _target = value;
}

bool ProxySkill::IsTargetAlive() const {
    // A target without an owner counts as not alive.
    const BattleCharacter* owner = _target ? _target->GetOwner() : nullptr;
    return owner && owner->alive;
}

void ProxySkill::AddRedirectProcedure(ProcedureNode* source, ProcedureNode* replacement) {
    // Removing the old entry keeps one replacement per source, so the newest wins.
    std::erase_if(procedureRedirectDict, [&](const auto& pair) { return pair.first == source; });
    procedureRedirectDict.emplace_back(source, replacement);
}

// Follows a single step: with A to B and B to C registered, A gives B.
ProcedureNode* ProxySkill::GetRedirectProcedure(ProcedureNode* source) const {
    for (const auto& [from, to] : procedureRedirectDict)
        if (from == source) return to;
    return source;
}

} // namespace Zorvan::Game::Earlier
