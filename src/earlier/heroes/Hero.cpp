/*
 * Drives the hero through a room: arriving, using skills, dying, being reborn and leaving. Init
 * connects the animation events of the fly and rebirth effects to the methods that end each stage,
 * so it has to run before FlyIn, FlyOut or a rebirth. Button ids go both to the body and to a
 * skill group from the inventory. The two death flags carry the state of dying into
 * UpdateAnimation, until Born or PlayRebornAnimation clears them.
 */
#include "earlier/heroes/Hero.h"

#include <utility>

#include "earlier/bodies/HeroProxySkill.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/effects/BulletTrailEffectPlayer.h"
#include "earlier/effects/DamageNumber.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/effects/HeroLifeEffectPlayer.h"
#include "earlier/groups/SkillGroup.h"
#include "earlier/groups/TalentBook.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/heroes/HeroSensor.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/PlayerInventory.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Hero, _flyInEffect, _flyOutEffect);

void Hero::PossessController(Controller& newController) {
    BattleCharacter::PossessController(newController);
    controller = newController.As<HeroController>();
}

void Hero::Init() {
    BattleCharacter::Init();
    if ((dashTrailEffect = GetNode().GetBelow<BulletTrailEffectPlayer>())) {
        dashTrailEffect->Init();
        dashTrailEffect->SetVisible(false);
    }
    if ((inventory = Get<HeroInventory>())) inventory->Init(*this);
    if (auto* book = GetNode().GetBelow<TalentBook>()) book->Init(*this);
    flyInEffectHandler = InitFlight(_flyInEffect, &Hero::FlyInFinished);
    flyOutEffectHandler = InitFlight(_flyOutEffect, &Hero::FlyOutFinished);

    // BattleCharacter::Init has already initialised it with the other death effects.
    lifeEffectPlayer = Cast<HeroLifeEffectPlayer>(CollectionExtention::First(deadEffects));
    if (!lifeEffectPlayer) return;
    lifeEffectPlayer->hero = this;
    // The event of the first rebirth animation runs RebornFinished, which goes on to
    // PlayRebornAnimation.
    if (AnimationInstanceEffectPlayer* reborn = lifeEffectPlayer->rebornEffect; reborn && !reborn->animations.empty())
        reborn->animations.front().onAnimationAct.AddListener(this, &Hero::RebornFinished);
}

// Connects the end of a flight to onAct. Returns null if the effect is missing, has no animation
// that could report the end, or has no handler on its node. FlyIn and FlyOut take null as the sign
// to finish at once.
EffectHandler* Hero::InitFlight(AnimationInstanceEffectPlayer* effect, void (Hero::*onAct)(int)) {
    if (!effect || effect->animations.empty()) return nullptr;
    effect->animations.front().onAnimationAct.AddListener(this, onAct);
    EffectHandler* handler = effect->Get<EffectHandler>();
    if (handler) handler->Init();
    return handler;
}

void Hero::Born() {
    BattleCharacter::Born();
    // Flags left from an earlier death would make the next UpdateAnimation show the hero as
    // stunned or dead.
    _deadStuning = _deadFading = false;
    SetModelVisible(false);
}

const Type& Hero::GetBodyType() const { return TypeOf<HeroProxySkill>; }
HeroProxySkill* Hero::GetProxy() const { return Cast<HeroProxySkill>(proxySkill); }

void Hero::ApplyProperties() {
    BattleCharacter::ApplyProperties();
    // Without an inventory each lookup gives null, so the loop then does nothing.
    for (int id = 0; id < static_cast<int>(SkillGroupId::count); ++id)
        if (SkillGroup* group = GetSkillGroup(id)) group->Apply();
}

// Skills.

bool Hero::Use(int id) {
    // A dead or stunned hero passes the call neither to the body nor to the group. Otherwise both
    // get it, but the result tells only whether the group was used.
    if (!alive || proxySkill->IsStun()) return false;
    proxySkill->Use(id);
    SkillGroup* group = inventory ? inventory->GetUse(id) : nullptr;
    return group && group->Use();
}

bool Hero::Cancel(int id) {
    // Unlike Use, this doesn't check for death or stun, so a button released during a stun still
    // cancels its skill.
    proxySkill->Cancel(id);
    SkillGroup* group = inventory ? inventory->GetUse(id) : nullptr;
    return group && group->Cancel();
}

SkillGroup* Hero::GetSkillGroup(int id) const {
    return inventory ? inventory->GetGroup(static_cast<SkillGroupId>(id)) : nullptr;
}

SkillGroup* Hero::GetEmptyTreasureGroup() const {
    // The order of the list decides: if treasure0 holds a valid skill and treasure1 and treasure2
    // don't, the group of treasure1 is returned.
    for (const SkillGroupId id : {SkillGroupId::treasure0, SkillGroupId::treasure1, SkillGroupId::treasure2})
        if (SkillGroup* group = GetSkillGroup(id); group && !group->IsSkillValid()) return group;
    return nullptr;
}

void Hero::ShowManaOut() {
    constexpr float Rest = 0.5f;
    // Calls during the pause are dropped, not queued. With calls at 0, 0.2 and 0.6 seconds, the
    // text appears at 0 and 0.6. The guard is set only after the text has really been played.
    if (_playManaOutGuard || !_damageNumber || !_damageNumber->manaOutWidget) return;
    _damageNumber->text = _damageNumber->manaOutText.GetText();
    _damageNumber->Play(_damageNumber->manaOutWidget);
    _playManaOutGuard = true;
    ComponentExtension::Invoke(
        *this, [this] { _playManaOutGuard = false; }, Rest);
}

void Hero::UpdateAnimation() {
    constexpr float SpeedOfRunClip = 6;
    BattleCharacter::UpdateAnimation();
    if (!model.animator || !proxySkill->GetHeroPropertyHandler()) return;
    Animator& animator = *model.animator;
    // Follows the player's input, not the distance covered, so the value is 1 while the stick is
    // pushed even if the hero is blocked.
    animator.SetInteger(CharacterAnimationId::move, controller && !SamePlace(controller->GetInputAxis(), Vec2(0)));
    animator.SetFloat(CharacterAnimationId::idleSpeed, idleSpeed);
    // Scales the clip to the walking speed so that the steps fit the ground: a speed of 9 gives 9
    // / 6 = 1.5, and a speed of 6 gives 1.
    animator.SetFloat(CharacterAnimationId::runSpeed, proxySkill->GetMoveSpeed() / SpeedOfRunClip);
    animator.SetFloat(CharacterAnimationId::attackSpeed, proxySkill->GetAnimationSpeed());
    animator.SetFloat(CharacterAnimationId::hurtSpeed, hurtSpeed);
    // Dying uses the same stun parameter as a control stun. Once the fading has begun after the
    // death stun, both stun and dead are true.
    animator.SetBool(CharacterAnimationId::stun, _deadStuning || proxySkill->IsControlStun());
    animator.SetBool(CharacterAnimationId::dead, _deadFading);
}

// Arriving and leaving. Without a fly effect, the hero appears or disappears at once.

void Hero::SetWaiting(bool value) {
    if (controller) controller->waiting = value;
}

void Hero::FlyIn() {
    SetWaiting(true);
    // With a handler, the animation event calls FlyInFinished later. Without one it must be called
    // here, or the hero would stay invisible and locked.
    if (flyInEffectHandler)
        flyInEffectHandler->Play(flyInEffectHandler->GetNode().GetPosition(), Facing(false));
    else
        FlyInFinished(0);
}

void Hero::FlyInFinished(int) {
    SetWaiting(false);
    SetModelVisible(true);
}

void Hero::FlyOut(std::function<void()> action) {
    // Leaving doesn't give control back: FlyOutFinished leaves this flag set, and FlyInFinished
    // clears it on the next arrival.
    SetWaiting(true);
    if (flyOutEffectHandler) flyOutEffectHandler->Play(flyOutEffectHandler->GetNode().GetPosition(), Facing(false));
    if (HeroSensor* sensor = GetProxy() ? GetProxy()->GetSensor() : nullptr) sensor->Refresh();
    flyOutFinishAction = std::move(action);
    using enum SkillGroupId;
    // Stops spells that are still in use, since the hero no longer reacts to the player. Treasures
    // aren't cancelled here.
    for (const SkillGroupId id : {mainSpell, subSpell, dashSpell, magicSpell})
        if (SkillGroup* group = GetSkillGroup(id)) group->Cancel();
    // Has to come after the action is stored, because FlyOutFinished runs it at once.
    if (!flyOutEffectHandler) FlyOutFinished(0);
}

void Hero::FlyOutFinished(int) {
    SetModelVisible(false);
    // The member is emptied before the call. So the action runs only once, and it may itself call
    // FlyOut with a new action without losing that one.
    if (const std::function<void()> action = std::exchange(flyOutFinishAction, {})) action();
}

// Death and rebirth.

void Hero::PlayDeadStunAnimation() {
    for (EffectPlayer* effect : _hitEffects)
        if (effect) effect->Stop();
    // The flag alone changes nothing on screen, so UpdateAnimation follows to pass it to the
    // animator immediately.
    _deadStuning = true;
    UpdateAnimation();
}

void Hero::PlayDeadAnimation() {
    _deadFading = true;
    UpdateAnimation();
}

void Hero::DeadAnimationFinished() {
    if (lifeEffectPlayer) lifeEffectPlayer->ShowDarkBoard(false);
    if (BattleGameMode* mode = BattleGameMode::GetMain())
        mode->InvokeHeroDead(this, _damageNumber ? _damageNumber->damage.Get() : nullptr);
}

void Hero::PlayRebornEffect() {
    if (lifeEffectPlayer) lifeEffectPlayer->PlayStartRebornEffect();
}

void Hero::PlayRebornAnimation() {
    if (lifeEffectPlayer) lifeEffectPlayer->PlayFinishRebornEffect();
    // Both flags must be cleared before UpdateAnimation, or the animator would stay in its death
    // state. The hero still can't use skills, because `alive` is set only in Reborn.
    _deadStuning = _deadFading = false;
    UpdateAnimation();
    if (const PlayerInventory* belongings = PlayerInventory::GetMain())
        ShowHealth(proxySkill->AddHealthPercent(belongings->fateRebornHeal));
}

void Hero::Reborn() {
    // Set before the game mode is told, so that code it runs already finds a living hero.
    alive = true;
    if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->GameReborn();
}

} // namespace Zorvan::Game::Earlier
