/*
 * Casts spells in step with an attack clip on the owner. CastBegin calls Play, which attaches the
 * caster's control state to the owner's queue and hands over the clip, whose events then drive Act
 * and Fade. When the control state leaves the queue, DetachQueue calls End. When another cast
 * takes its place, AttachQueue calls Yield on the replaced caster instead. The phase in state and
 * the queue's animateState are separate: the first can already be none while the second still
 * points to this caster.
 */
#include "earlier/casting/AnimationCaster.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/SequenceCaster.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/skills/Magic.h"
#include "earlier/spells/Spell.h"
#include "engine/animation/AnimationClip.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(SpriteAnimation, sprite, animation, rotateSprite);
ZORVAN_FIELDS(AnimationCaster, _animation, rotateSprite, _animations, _actSpells, _frameEffects, endSpells, _moveScale,
              _fadeMoveScale, rotateScale, _animationScale, faceTarget, castPrior, backswingPrior, _startCastEffect);

namespace {

void InitSpellGroups(Skill& skill, const std::vector<AnimationSpellGroup>& groups) {
    for (const AnimationSpellGroup& group : groups) {
        for (Spell* spell : group.spells) {
            if (!spell) continue;
            spell->InitFor(skill);
            spell->InitSub();
        }
    }
}

} // namespace

void SpriteAnimationMap::Add(const std::vector<SpriteAnimation>& entries) {
    for (const SpriteAnimation& entry : entries) insert_or_assign(entry.sprite, entry);
}

const SpriteAnimation* SpriteAnimationMap::Find(const BattleCharacter* owner) const {
    const auto found = owner ? find(owner->model.sprite) : end();
    return found != end() ? &found->second : nullptr;
}

// An entry whose clip is null does not fall back to the usual clip, but to the owner's own attack
// clip. Without an owner the result is the usual clip, which may be null.
AnimationClip* SpriteAnimationMap::Choose(const BattleCharacter* owner, AnimationClip* usual) const {
    const SpriteAnimation* entry = Find(owner);
    AnimationClip* clip = entry ? entry->animation.Get() : usual;
    return clip || !owner ? clip : owner->attackAnimation.Get();
}

void AnimationCaster::Init() {
    AimCaster::Init();
    animations.Add(_animations);
    animationScale = _animationScale;
    // Needs the map filled above, and has to come before ApplySpeed, which reads the length of the
    // chosen clip.
    ApplyAnimation();
    ApplySpeed();
    actSpells = _actSpells;
    InitSpellGroups(*skill, actSpells);
    InitSpellGroups(*skill, endSpells);
    for (EffectHandler* effect : _frameEffects) {
        if (!effect) continue;
        effect->Init();
        effect->SetSpace(skill->GetNode());
    }
}

void AnimationCaster::DetachAll() {
    if (casterControlState) casterControlState->Detach();
    AimCaster::DetachAll();
}

SkillControlState* AnimationCaster::GetControlState() {
    return MakeOnce<AnimationCasterControlState>(casterControlState);
}

// Tells whether this caster holds the queue's animation entry. Unlike IsCasting, it stays true
// after CastEnd until the control state is detached or replaced.
bool AnimationCaster::IsRunning() const {
    const ProxySkill* body = GetProxy();
    return body && casterControlState && body->stateQueue->animateState == casterControlState;
}

void AnimationCaster::ApplyAnimation() {
    animation = animations.Choose(GetOwner(), _animation);
    // Without an entry for the owner's sprite, rotateSprite keeps its value.
    if (const SpriteAnimation* entry = animations.Find(GetOwner())) rotateSprite = entry->rotateSprite;
}

void AnimationCaster::ApplySpeed() {
    const Attacker* attacker = GetAttacker();
    const float span = attacker ? attacker->GetAttackSpan() : 0;
    // A clip of 0.6 seconds and an attack span of 0.3 seconds give a speed of 2. Without a clip,
    // or with a span of 0.01 or less, the clip plays at its normal speed.
    animationBaseSpeed = animation && span > 0.01f ? animation->GetLength() / span : 1;
}

void AnimationCaster::CastBegin(bool use) {
    Play();
    StartCooldown();
    ManaCost(true);
    // Listeners are told last, after the cooldown has started and the mana is paid.
    AnnounceBegin(use);
}

void AnimationCaster::Play() {
    ProxySkill* body = GetProxy();
    if (!body) return;
    // The events of the attack clip reach only the caster whose control state runs. An immediate cast has not gone
    // through the queue, so its state is attached here.
    SkillControlState* turn = GetControlState();
    turn->SetQueue(body->stateQueue);
    turn->Attach();

    // Drops a multiplier that SetAnimationScale set during an earlier cast.
    animationScale = _animationScale;
    GetOwner()->SetAttackAnimation(animation);
    body->SetAttacking(true);
    EnterAnimate();
    body->AddMoveScale(*moveScaleProperty);
    body->AddRotateScale(*rotateScaleProperty);
    if (_startCastEffect) _startCastEffect->Play(GetNode().GetPosition(), RotationZ(0));
}

void AnimationCaster::EnterAnimate() {
    state = State::animate;
    moveScaleProperty->value = _moveScale;
    rotateScaleProperty->value = rotateScale;
}

void AnimationCaster::Act(int id) {
    AimCaster::Cast(false);
    // The spell may have caused the owner to stagger or die, which ends this cast.
    const bool goesOn = IsRunning();
    if (goesOn) HoldArm();
    // Reads the attack span again, so that a change since Init or the last Refresh takes effect.
    ApplySpeed();
    for (Spell* spell : CollectionExtention::Get(actSpells, id).spells)
        if (spell) spell->Affect(skill->GetTarget());
    // If the cast has ended, this would set state back to animate, and IsCasting would report a
    // cast that is over.
    if (goesOn) EnterAnimate();
}

void AnimationCaster::Fade() {
    state = State::fade;
    // Lets other casts in earlier. With the default values 2 and 1, a cast of priority 2 cannot
    // interrupt the attack itself, but it can interrupt the backswing.
    if (casterControlState) casterControlState->prior = backswingPrior;
    moveScaleProperty->value = _fadeMoveScale;
}

void AnimationCaster::StopCast(Skill* user) {
    // Usually the attack clip ends the cast, but during the preparation it has not started.
    const bool wasPreparing = IsPreparing();
    AimCaster::StopCast(user);
    if (wasPreparing && IsRunning()) casterControlState->Detach();
}

void AnimationCaster::CastEnd(bool use) {
    // Only the phase ends here. The control state stays in the queue, and End does the rest when
    // it leaves.
    state = State::none;
    AnnounceEnd(use);
    ReleaseArm();
}

void AnimationCaster::End() {
    // DetachQueue clears the queue's entry before it calls End, so this caster no longer counts as
    // running.
    ZORVAN_ASSERT(!IsRunning());
    FinishCast();
    if (sequencer) sequencer->MoveNext();
    // A listener may already have started the next cast of this caster.
    if (!IsRunning()) ReleaseMovement();
    if (BattleCharacter* owner = GetOwner()) owner->ResetSprite();
}

void AnimationCaster::Yield() {
    ReleaseMovement();
    ReleaseArm();
    // An interrupted cast never reaches its end, where a finished preparation is usually reset.
    if (Magic* magic = GetMagic(); magic && !IsPreparing()) magic->ResetPrepare();
}

void AnimationCaster::ReleaseMovement() {
    ProxySkill* body = GetProxy();
    if (!body) return;
    body->RemoveMoveScale(*moveScaleProperty);
    body->RemoveRotateScale(*rotateScaleProperty);
}

void AnimationCaster::Effect(int frame) {
    if (EffectHandler* effect = CollectionExtention::Get(_frameEffects, frame)) effect->Play(EffectHandler::All);
}

void AnimationCaster::StopEffect(int frame) {
    if (EffectHandler* effect = CollectionExtention::Get(_frameEffects, frame)) effect->Stop(EffectHandler::All);
}

// Null for owners that are not heroes and for other face targets, which turns HoldArm and
// ReleaseArm into no-ops.
HeroController* AnimationCaster::GetSteeringController() const {
    const Hero* hero = GetHero();
    return hero && faceTarget == FaceTargetType::input ? hero->controller.Get() : nullptr;
}

void AnimationCaster::HoldArm() const {
    if (HeroController* controller = GetSteeringController()) controller->RotateArmToInput(true);
}

void AnimationCaster::ReleaseArm() const {
    if (HeroController* controller = GetSteeringController()) controller->FreezeArm(false);
}

// AnimationCasterControlState

void AnimationCasterControlState::Construct(Caster& newCaster) {
    CasterControlState::Construct(newCaster);
    animateCaster = newCaster.As<AnimationCaster>();
    prior = animateCaster->castPrior;
    expireDuration = WaitDuration;
}

bool AnimationCasterControlState::CanExecute() const {
    // Compares castPrior and not prior, because Fade may have lowered prior in an earlier cast.
    return CasterControlState::CanExecute() && MayCutIn(animateCaster->castPrior);
}

bool AnimationCasterControlState::CanCache() const {
    return animateCaster && !animateCaster->sequencer && !animateCaster->charger && !IsChargeWaiting();
}

bool AnimationCasterControlState::AttachQueue() {
    if (!characterQueue) return false;
    // The new entry is in place before the old caster yields, so the old one no longer counts as
    // running. Attaching the entry that already runs does not make it yield to itself.
    const AnimationCasterControlState* replaced = std::exchange(characterQueue->animateState, this);
    if (replaced && replaced != this && replaced->animateCaster) replaced->animateCaster->Yield();
    // Undoes the lower priority that Fade set in the last cast.
    prior = animateCaster->castPrior;
    return true;
}

bool AnimationCasterControlState::DetachQueue() {
    CasterControlState::DetachQueue();
    // An entry that was replaced has already yielded. It must not clear its successor's place in
    // the queue or end its cast a second time.
    if (!characterQueue || characterQueue->animateState != this) return false;
    characterQueue->animateState = nullptr;
    // Comes before End, because End may start the next cast, whose Play sets the flag again.
    if (ProxySkill* body = characterQueue->proxy) body->SetAttacking(false);
    if (animateCaster) animateCaster->End();
    return true;
}

} // namespace Zorvan::Game::Earlier
