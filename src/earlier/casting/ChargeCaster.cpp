/*
 * Adds up the time for which a button is held and chooses on release between the charged cast, the
 * group's skills and nothing. The queue entry ChargeCasterControlState calls Charge, which begins
 * the animation, effect and slowdown once the start duration has passed. StopCharge makes the
 * choice from the time reached, and DropCharge clears the charge both on release and on detaching.
 * Attaching to an item with a group registers this caster there, and detaching removes that
 * registration.
 */
#include "earlier/casting/ChargeCaster.h"

#include <algorithm>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/items/Item.h"
#include "engine/animation/AnimationClip.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(ChargeCaster, _chargeDuration, _startDuration, _castPercent, _moveScale, _animationCaster,
              _chargeAnimation, _chargeAnimations, chargeAnimationSpeed, _chargeEffect, _chargeFullEffect,
              _chargeCastEffect, _chargeCancelEffect);

void ChargeCaster::Init() {
    Caster::Init();
    moveScaleProperty->value = _moveScale;
    if (_animationCaster) _animationCaster->charger = this;
    animationMap.Add(_chargeAnimations);
    for (EffectHandler* effect : {_chargeEffect, _chargeFullEffect, _chargeCastEffect, _chargeCancelEffect})
        if (effect) effect->owner = GetOwner();
    chargeDurationNode->Set(_chargeDuration);
    if (skill->propertyHandler) skill->propertyHandler->SetItem("chargeDuration", chargeDurationNode);
    ApplyAnimation();
}

void ChargeCaster::ApplyAnimation() { currentAnimation = animationMap.Choose(GetOwner(), _chargeAnimation); }

SkillControlState* ChargeCaster::GetControlState() { return MakeOnce<ChargeCasterControlState>(casterControlState); }

void ChargeCaster::Attach(Skill* parent) {
    Caster::Attach(parent);
    const Item* item = Zorvan::Cast<Item>(parent);
    if (!item || !item->group) return;
    _group = item->group;
    _group->chargeCaster = this;
}

void ChargeCaster::Detach(Skill* parent) {
    Caster::Detach(parent);
    LeaveGroup();
}

void ChargeCaster::DetachAll() {
    Caster::DetachAll();
    LeaveGroup();
    if (_animationCaster) _animationCaster->DetachAll();
}

void ChargeCaster::LeaveGroup() {
    DropCharge();
    // Another caster may have registered with the group since then, and its registration must
    // survive.
    if (_group && _group->chargeCaster == this) _group->chargeCaster = nullptr;
    _group = nullptr;
}

float ChargeCaster::GetChargePercent() const {
    // Holding for no longer than the start duration counts as 0 percent. With a start duration of
    // 0.2 and a full charge of 2 seconds, 1.5 seconds give 75.
    return chargeTime > _startDuration ? chargeTime / chargeDurationNode->GetFloat() * 100 : 0;
}

void ChargeCaster::Charge() {
    if (!isCharging && chargeTime > _startDuration) BeginCharging();
    if (!chargeFull && chargeTime >= _chargeDuration - 0.01f) {
        if (_chargeFullEffect) _chargeFullEffect->Play(EffectHandler::All);
        chargeFull = true;
    }
    if (_animationCaster) _animationCaster->HoldArm();
    // The cap stops the percentage from rising above 100 when the button is held longer than a
    // full charge takes.
    chargeTime = std::min(chargeTime + Time::GetDelta(), chargeDurationNode->GetFloat());
}

void ChargeCaster::BeginCharging() {
    ProxySkill* body = GetProxy();
    // Without a body isCharging stays false, so the next call of Charge tries again.
    if (!body) return;
    // The charge clip replaces the clip of an earlier cast, which could then never end its backswing.
    body->Finish();
    if (_chargeEffect) _chargeEffect->Play(EffectHandler::All);
    GetOwner()->SetAttackAnimation(currentAnimation);
    body->SetAttacking(true);
    body->AddMoveScale(*moveScaleProperty);
    isCharging = true;
}

void ChargeCaster::DropCharge() {
    if (_chargeEffect) _chargeEffect->Stop(EffectHandler::All);
    if (casterControlState) casterControlState->Detach();
    if (_animationCaster) _animationCaster->ReleaseArm();
    // isCharging tells that BeginCharging has added the move scale and set the attack flag, so
    // they are undone only in that case.
    if (ProxySkill* body = GetProxy(); body && isCharging) {
        body->RemoveMoveScale(*moveScaleProperty);
        // If another cast has begun in the meantime, that cast clears the flag.
        if (!body->stateQueue->animateState) body->SetAttacking(false);
    }
    chargeTime = 0;
    isCharging = chargeFull = false;
}

bool ChargeCaster::MayRelease() const {
    const BattleCharacter* owner = GetOwner();
    const Hero* hero = GetHero();
    return owner && owner->alive && !owner->proxySkill->IsStun() &&
           !(hero && hero->controller && hero->controller->waiting);
}

void ChargeCaster::StopCharge() {
    // The percentage must be read before DropCharge, which sets chargeTime back to 0.
    const bool isCharged = GetChargePercent() >= _castPercent;
    const bool mayRelease = MayRelease();
    if (_group && mayRelease && !isCharged) {
        // The charge ends before the group's skills start, so its move scale no longer applies to
        // the owner when they begin.
        DropCharge();
        _group->UseSkills();
    }
    // The button is released, so whatever UseSkills has just started must not go on as if it were held. That includes a
    // new charge of this caster, since its item belongs to the group.
    if (_group) _group->CancelSkills();
    DropCharge();
    // A full enough charge without an _animationCaster ends here, so it plays no cancel effect
    // either.
    if (!mayRelease || (isCharged && !_animationCaster)) return;
    if (isCharged) _animationCaster->GetControlState()->As<CasterControlState>()->PushToOwner();
    if (_chargeCancelEffect) _chargeCancelEffect->Play(EffectHandler::All);
}

// ChargeCasterControlState

void ChargeCasterControlState::Construct(Caster& newCaster) {
    CasterControlState::Construct(newCaster);
    charger = newCaster.As<ChargeCaster>();
    ZORVAN_ASSERT(charger);
    expireDuration = WaitDuration;
}

bool ChargeCasterControlState::CanExecute() const {
    // A sequence entry in the same queue holds back the charge until that entry has left.
    return CasterControlState::CanExecute() && MayCutIn(charger->GetCastPrior()) && !characterQueue->sequenceState;
}

bool ChargeCasterControlState::Execute() {
    charger->Charge();
    return true;
}

bool ChargeCasterControlState::AttachQueue() {
    if (characterQueue) characterQueue->chargeState = this;
    return true;
}

bool ChargeCasterControlState::DetachQueue() {
    CasterControlState::DetachQueue();
    // A newer charge entry may have taken this slot, and the older one must not clear it.
    if (characterQueue && characterQueue->chargeState == this) characterQueue->chargeState = nullptr;
    return true;
}

} // namespace Zorvan::Game::Earlier
