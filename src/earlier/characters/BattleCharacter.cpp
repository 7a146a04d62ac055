/*
 * Drives the visible side of a fighter: its animator, facing, arm, effects and floating numbers.
 * OnCreate gathers the parts, Init prepares the body and the effects, and Born shows the
 * character. In a frame the body's state queue advances first, then the animators get the attack
 * flag, and only then is a living character turned. Attack state and targets are read from
 * proxySkill, so methods that use it need OnCreate to have run.
 */
#include "earlier/characters/BattleCharacter.h"

#include <cmath>

#include "earlier/attacks/AttackSpell.h"
#include "earlier/audio/SoundPlayer.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/characters/BodyCollider.h"
#include "earlier/characters/CharacterSlot.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/DamageNumber.h"
#include "earlier/effects/FlashEffectPlayer.h"
#include "earlier/effects/HitShakeEffectPlayer.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/shell/Game_Deprecate.h"
#include "earlier/skills/SkillAnimationEvent.h"
#include "engine/animation/AnimationClip.h"
#include "engine/animation/Animator.h"
#include "engine/animation/OverrideController.h"
#include "engine/animation/StateController.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/render/SpriteRenderer.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"
#include "framework/timers/CoFunction.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(BattleCharacter, proxySkill, skillRoot, _bodyRoot, _face, arm, foot, _shadow, _spriteAnimators,
              _bodyFaceDirection, _footFaceCenter, armRotateSpeed, idleSpeed, hurtSpeed, deadSpeed, mass, bornEffects,
              _idleEffects, _hitEffects, deadEffects, _onDeadEvent, _deadSound, _playDeadEffectByEvent, _damageNumber,
              skillAnimationEvent);

namespace {

constexpr std::string_view AttackClipName = "CharacterAttack";
constexpr Quat Unturned = Quat(1, 0, 0, 0);

/// Returns whether the target flashes when this damage hits it. The bullet or the attack spell can forbid the flash.
bool MakesFlash(const Damage& damage) {
    if (const auto* bullet = Cast<Bullet>(damage.skill); bullet && !bullet->hitFlash) return false;
    // Damage whose creator is no Attacker, or whose attacker has no AttackSpell, leaves `spell`
    // null and so keeps the flash.
    const auto* attacker = Cast<Attacker>(damage.GetCreater());
    const auto* spell = attacker ? Cast<AttackSpell>(attacker->localSpell) : nullptr;
    return !spell || spell->attackFlash;
}

bool IsInScene(const EffectPlayer* effect) { return effect && effect->GetNode().IsActiveInHierarchy(); }

} // namespace

void BattleCharacter::OnCreate() {
    Character::OnCreate();
    if (model.animator) {
        animatorOverrider = &model.animator->AddOverride();
        // The default clip must be read here, before SetAttackAnimation overrides it, because a
        // null clip later falls back to this stored one. GetAttackAnimation needs
        // animatorOverrider, so the override is added first.
        attackAnimation = GetAttackAnimation();
    }
    // A body set by content comes first, then one on this node, then a newly added one, so the
    // code below can use proxySkill without a null check.
    if (!proxySkill) proxySkill = Get<ProxySkill>();
    if (!proxySkill) proxySkill = &AddMissingBody();
    proxySkill->SetOwner(this);
    if (!skillAnimationEvent) skillAnimationEvent = GetNode().GetBelow<SkillAnimationEvent>();
    if (skillAnimationEvent) skillAnimationEvent->Init(*this);
    if (arm) _hand = arm->GetFirstChild();
    if (!skillRoot) skillRoot = &GetNode();
    if ((movement = Get<BattleCharacterMovement>())) movement->Init(*this);
    rigidbody = Get<Body>();
    if ((characterSlot = Get<CharacterSlot>())) characterSlot->Init(*this);
    if (!_damageNumber) _damageNumber = Get<DamageNumber>();
    if (_damageNumber && !_damageNumber->slot && characterSlot) _damageNumber->slot = characterSlot->damageNumberSlot;
    InitGroup();
}

const Type& BattleCharacter::GetBodyType() const { return TypeOf<ProxySkill>; }

ProxySkill& BattleCharacter::AddMissingBody() {
    Log::Error(GetNode().GetPath(), ": ", GetType().GetName(), " has no body; its template needs a ",
               GetBodyType().GetName());
    return static_cast<ProxySkill&>(GetNode().AddComponent(GetBodyType()));
}

void BattleCharacter::OnStart() {
    // Flash and shake are a fallback for an empty list. The damage number joins the list in either
    // case, so PlayHitEffect reaches it last.
    if (_hitEffects.empty()) {
        if (auto* flash = Get<FlashEffectPlayer>()) _hitEffects.emplace_back(flash);
        if (auto* shake = Get<HitShakeEffectPlayer>()) _hitEffects.emplace_back(shake);
    }
    if (_damageNumber) _hitEffects.emplace_back(_damageNumber.Get());
    if (!model.animator || !body) SetEnabled(false);
}

void BattleCharacter::JoinGroup(CollisionGroup group) {
    collisionGroup = group;
    if (bodyCollider && bodyCollider->hitTrigger) ColliderExtention::SetGroupTag(*bodyCollider->hitTrigger, group);
}

void BattleCharacter::Init() {
    Character::Init();
    proxySkill->Init();
    for (const EffectPlayers* effects : {&bornEffects, &_idleEffects, &_hitEffects, &deadEffects})
        for (EffectPlayer* effect : *effects)
            if (effect) effect->Init();
}

void BattleCharacter::Born() {
    GetNode().SetActive(true);
    for (EffectPlayer* effect : bornEffects)
        if (effect) effect->Play();
    // The idle effects start here only if there are no born effects. A list that holds just null
    // entries still counts as filled, so then neither kind starts.
    if (!bornEffects.empty()) return;
    for (EffectPlayer* effect : _idleEffects)
        if (effect) effect->Play(GetEffectPosition(), Unturned);
}

void BattleCharacter::OnFrame() {
    proxySkill->stateQueue->Update();
    UpdateAnimation();
    // The queue and the attack flag above keep updating after death; only the turning stops. A
    // body without a property handler, or with a rotate scale of 0.01 or less, also keeps its last
    // facing.
    if (!alive || !proxySkill->GetCharacterPropertyHandler() || proxySkill->GetRotateScale() <= 0.01f) return;

    if (IsBodyFaceDirection() && body) {
        UpdateFaceDirection(_face);
        // With _face set, UpdateFaceDirection turned only that node, so body copies its rotation,
        // and _bodyRoot then copies body's. With _face null, body itself was turned.
        if (_face && _face != body) body->SetRotation(_face->GetRotation());
        if (_bodyRoot) _bodyRoot->SetRotation(body->GetRotation());
    }
    // Faces the foot towards x = 0: at x = 3 it is turned to the left, at x = -3 to the right.
    if (foot && _footFaceCenter) foot->SetRotation(Facing(foot->GetPosition().x > 0));
}

void BattleCharacter::ApplyProperties() {
    if (proxySkill->propertyHandler) proxySkill->propertyHandler->Apply();
}

void BattleCharacter::FillProperties() { proxySkill->FillProperties(); }

// Aiming.

void BattleCharacter::SetAimDirection(Vec2 value) {
    if (!proxySkill->IsStun()) Character::SetAimDirection(value);
}

void BattleCharacter::RotateArm(Vec2 direction) {
    const bool mirror = faceDirection < 0;
    // An earlier turn has to end in both cases, as it would otherwise go on turning skillRoot
    // towards the old direction.
    StopRoutine(rotateArmCoroutine);
    if (armRotateSpeed > 0.01f)
        StartRoutine(rotateArmCoroutine,
                     CoFunction::RotateTo2D(skillRoot, direction, armRotateSpeed, 0.05f, 0.05f, true));
    else
        skillRoot->SetRotation(TransformExtention::MirrorRotation2D(direction, mirror));

    if (_hand) {
        // Taking the absolute value lets this run repeatedly: a hand at 0.2 goes to -0.2 when
        // mirrored, stays there on the next mirrored call, and returns to 0.2 when the character
        // looks right.
        const float depth = std::abs(_hand->GetLocalPosition().z);
        TransformExtention::SetLocalPositionZ(*_hand, mirror ? -depth : depth);
    }
    // The rotation is local, so x is flipped for a mirrored character: the aim (-0.6, 0.8) becomes
    // (0.6, 0.8), which a parent turned to the left shows as (-0.6, 0.8) again.
    if (arm) arm->SetLocalRotation(TransformExtention::Rotation2D({mirror ? -direction.x : direction.x, direction.y}));
}

AnimationCaster* BattleCharacter::GetRunningCaster() const {
    const AnimationCasterControlState* state = proxySkill->stateQueue->animateState;
    return state ? state->animateCaster.Get() : nullptr;
}

bool BattleCharacter::IsBodyFaceDirection() const {
    const AnimationCaster* caster = GetRunningCaster();
    return _bodyFaceDirection && !(caster && caster->rotateSprite);
}

Skill* BattleCharacter::GetAimTarget() const { return proxySkill->GetTarget(); }
Skill* BattleCharacter::GetAimTarget(int index) const { return proxySkill->GetTarget(index); }
int BattleCharacter::GetAimTargetCount() const { return proxySkill->GetTargetCount(); }
std::vector<Ptr<Actor>> BattleCharacter::GetAimTargets() const { return proxySkill->GetTargets(); }
void BattleCharacter::SetAimTarget(Skill* value) { proxySkill->SetTarget(value); }

// Slots and servants.

Node* BattleCharacter::GetSkillAttachSlot(CharacterSlotType type) const {
    // A listed slot whose node is unset gives null; only a type without a case here gets the
    // character's own node.
    switch (type) {
    case CharacterSlotType::skillRoot: return skillRoot;
    case CharacterSlotType::orientationRoot:
        return bodyCollider && bodyCollider->hitTrigger ? &bodyCollider->hitTrigger->GetNode() : nullptr;
    case CharacterSlotType::body: return _bodyRoot;
    case CharacterSlotType::face: return _face;
    case CharacterSlotType::arm: return arm;
    case CharacterSlotType::hand: return _hand;
    case CharacterSlotType::foot: return foot;
    }
    return &GetNode();
}

Node* BattleCharacter::GetSkillAttachSlot(const Skill& skill) const {
    return characterSlot ? characterSlot->GetSlot(skill) : GetSkillAttachSlot(CharacterSlotType::orientationRoot);
}

// A character without a CharacterSlot has no servants: the lookups give null and the counts 0.
ServantProxySkill* BattleCharacter::GetServant(int index) const {
    return characterSlot ? characterSlot->GetServant(index) : nullptr;
}
ServantProxySkill* BattleCharacter::GetServant(const BattleCharacter* servantSource) const {
    return characterSlot ? characterSlot->GetServant(servantSource) : nullptr;
}
int BattleCharacter::GetServantCount() const { return characterSlot ? characterSlot->GetServantCount() : 0; }
int BattleCharacter::GetServantMax() const { return characterSlot ? characterSlot->GetServantMax() : 0; }

// Animation.

void BattleCharacter::SetModelVisible(bool value) {
    Character::SetModelVisible(value);
    if (!_shadow) return;
    for (Renderer* shadow : _shadow->GetAll<Renderer>()) shadow->SetEnabled(value);
}

void BattleCharacter::UpdateAnimation() {
    const bool isAttacking = proxySkill->IsAttacking();
    if (model.animator) model.animator->SetBool(CharacterAnimationId::attack, isAttacking);
    for (Animator* animator : _spriteAnimators)
        if (animator) animator->SetBool(CharacterAnimationId::attack, isAttacking);
}

void BattleCharacter::SetAttackAnimation(AnimationClip* clip) {
    // animatorOverrider exists only if OnCreate found model.animator, so this test also covers the
    // animator calls below.
    if (!animatorOverrider) return;
    animatorOverrider->SetOverride(AttackClipName, clip ? clip : attackAnimation.Get());
    // Without this flag, the animator could leave the attack state before the next call of UpdateAnimation.
    model.animator->SetBool(CharacterAnimationId::attack, true);
    model.animator->SetFloat(CharacterAnimationId::attackSpeed, proxySkill->GetAnimationSpeed());
    model.animator->Play(CharacterAnimationState::attack);
}

AnimationClip* BattleCharacter::GetAttackAnimation() const {
    const StateController* states = animatorOverrider ? animatorOverrider->GetStates() : nullptr;
    const int place = states ? states->FindClip(AttackClipName) : -1;
    return place >= 0 ? animatorOverrider->GetClip(place) : nullptr;
}

void BattleCharacter::SetHurtAnimation() {
    ResetSprite();
    if (model.animator) model.animator->SetTrigger(CharacterAnimationId::hurt);
    proxySkill->Stop();
}

// Numbers and effects.

void BattleCharacter::ShowHealth(int number) {
    if (!_damageNumber) return;
    // Healing prints its text through healthWidget, while a loss travels as a Damage with the sign
    // removed: -30 makes a Damage of 30. Zero shows nothing.
    if (number > 0) {
        _damageNumber->text = NumberExtention::ToText(number);
        _damageNumber->Play(_damageNumber->healthWidget);
    } else if (number < 0) {
        _damageNumber->damage = MakeRef<Damage>(-number);
        _damageNumber->Play(skillRoot->GetPosition(), Unturned);
    }
}

void BattleCharacter::ShowMana(int number) {
    if (!_damageNumber || number <= 0) return;
    _damageNumber->text = NumberExtention::ToText(number);
    _damageNumber->Play(_damageNumber->manaWidget);
}

void BattleCharacter::PlayHitEffect(Damage& damage) {
    // The number must hold the damage before the loop, because OnStart put it in _hitEffects and
    // it plays there too.
    if (_damageNumber) _damageNumber->damage = &damage;
    for (EffectPlayer* effect : _hitEffects)
        if (effect && (!effect->As<FlashEffectPlayer>() || MakesFlash(damage)))
            effect->Play(skillRoot->GetPosition(), Unturned);
}

void BattleCharacter::PlayDeadEffect(Damage& damage) {
    if (_damageNumber) _damageNumber->damage = &damage;
    for (EffectPlayer* effect : _idleEffects)
        if (IsInScene(effect)) effect->Stop();
    // With the flag set, the death clip starts and its event calls InvokeDeadEffect later. Without
    // an animator no clip could raise that event, so the effects start at once.
    if (_playDeadEffectByEvent && model.animator)
        model.animator->SetBool(CharacterAnimationId::dead, true);
    else
        InvokeDeadEffect();
}

void BattleCharacter::InvokeDeadEffect() {
    AnimationEffectSource* animation = GetDeadAnimation();
    // This sets the dead flag only when the clip player is the sole death effect: a second entry,
    // even a null one, leaves the flag as it is.
    if (animation && deadEffects.size() == 1 && model.animator)
        model.animator->SetBool(CharacterAnimationId::dead, true);
    for (EffectPlayer* effect : deadEffects)
        if (IsInScene(effect)) effect->Play(GetEffectPosition(), Unturned);
    _onDeadEvent.Invoke();
    if (animation && _deadSound) animation->onAnimationStart.AddListener(this, &BattleCharacter::PlayDeadSound);
}

AnimationEffectSource* BattleCharacter::GetDeadAnimation() const {
    // Only the first effect counts; a clip player in second place gives null. The returned pointer
    // refers into that player's list, so it is valid only while the list stays unchanged.
    auto* player = Cast<AnimationInstanceEffectPlayer>(CollectionExtention::First(deadEffects));
    return player && !player->animations.empty() ? &player->animations.front() : nullptr;
}

void BattleCharacter::PlayDeadSound() {
    constexpr float Guard = 0.1f;
    const HeroController* controller = Game_Deprecate::GetHeroController();
    if (controller && controller->worldSoundPlayer) controller->worldSoundPlayer->PlaySound(_deadSound, Guard);
}

/// Returns a position just in front of the character's sprite.
Vec3 BattleCharacter::GetEffectPosition() const {
    // Lower z is nearer to the viewer: a sprite at z = 2 gives 1.9. Without a renderer, the
    // character's own node is used.
    return (model.renderer ? model.renderer->GetNode() : GetNode()).GetPosition() - Vec3(0, 0, 0.1f);
}

} // namespace Zorvan::Game::Earlier
