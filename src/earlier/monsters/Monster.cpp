/*
 * Runs the life of a fighter controlled by an AI, from creation to death, and passes the AI's
 * orders on to its skills. OnCreate connects the controller, Init hides the monster and hooks up
 * its death animation, Born builds the skills, and StartControl wakes the AI. currentSkill ties
 * the skill functions together: Use sets it, CanUse refuses a new attack while it is set, and
 * UnsetCurrentSkill clears it. UpdateAnimation turns the state of the body and the controller into
 * animator parameters.
 */
#include "earlier/monsters/Monster.h"

#include "earlier/bodies/MonsterProxySkill.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/effects/AnimationInstanceEffectPlayer.h"
#include "earlier/monsters/BattleCharacterAIController.h"
#include "earlier/skills/Magic.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/SpriteRenderer.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(Monster, monsterType, inventory, _runSpeedScale, summonEffect, _ignoreWall);

void Monster::OnCreate() {
    BattleCharacter::OnCreate();
    if ((controller = Get<BattleCharacterAIController>())) controller->Possess(*this);
}

void Monster::Init() {
    BattleCharacter::Init();
    GetNode().SetActive(false);
    if (AnimationEffectSource* death = GetDeadAnimation()) {
        // The model disappears at the animation's act event, but the node lives until the
        // animation has finished, when Kill destroys it.
        death->onAnimationAct.AddListener(this, &Monster::HideModel);
        death->onAnimationFinish.AddListener(this, &Monster::Kill);
    }
    if (controller) controller->Construct();
}

void Monster::Born() {
    BattleCharacter::Born();
    // The skills must exist before the controller's Init, because SummonerAIController searches
    // them there for its SpawnSpell.
    BuildSkill();
    if (controller) controller->Init();
}

void Monster::BuildSkill() {
    MonsterProxySkill* proxy = GetProxy();
    inventory.Init(*this, proxy ? proxy->GetSkillLevel() : 0);
    // Only group 0 sets the range, which fits AttackAIBehaviour, as it uses that group. Without a
    // body, the skills are built for level 0 and no range is set.
    if (const MonsterSkillGroup* first = inventory.GetGroup(0); proxy && first && first->skill)
        proxy->attackRange = first->skill->attackRange;
}

void Monster::StartControl() {
    if (MonsterAIController* mind = GetMonsterAIController()) mind->StartControl();
}

const Type& Monster::GetBodyType() const { return TypeOf<MonsterProxySkill>; }
MonsterProxySkill* Monster::GetProxy() const { return Cast<MonsterProxySkill>(proxySkill); }
MonsterAIController* Monster::GetMonsterAIController() const { return Cast<MonsterAIController>(controller); }

// Skills.

bool Monster::Use(int id) {
    if (proxySkill->IsStun()) return false;
    // CanUse is false for a missing group, so `group` isn't null when Use is called on it.
    // currentSkill only changes if the group accepts the order.
    if (MonsterSkillGroup* group = inventory.GetGroup(id); CanUse(id) && group->Use()) currentSkill = group->skill;
    return true;
}

bool Monster::CanUse(int id) {
    const MonsterSkillGroup* group = inventory.GetGroup(id);
    return !currentSkill && group && group->CanUse();
}

void Monster::ImmediateUse(int id) {
    // Skips the test in CanUse, so this works during another attack, and currentSkill isn't set
    // here.
    if (MonsterSkillGroup* group = inventory.GetGroup(id)) group->ImmediateUse();
}

bool Monster::Cancel(int) {
    CancelSkill();
    // The body is stopped even if no skill is running. The wander and chase behaviours rely on
    // this call when they start.
    proxySkill->Stop();
    return true;
}

void Monster::CancelSkill() {
    if (currentSkill) currentSkill->Cancel();
    UnsetCurrentSkill();
}

void Monster::BreakSkill() {
    if (!currentSkill) return;
    // The cooldown is what sets this apart from CancelSkill, which starts none itself.
    if (Magic* magic = currentSkill->GetMagic()) magic->StartCooldown();
    currentSkill->Cancel();
}

void Monster::EnterWall(Wall&) {
    if (controller && !_ignoreWall) controller->NotifyCollide();
}

// Animation.

void Monster::UpdateFaceDirection(Node* transform) {
    if (!proxySkill->IsAttacking()) BattleCharacter::UpdateFaceDirection(transform);
}

void Monster::UpdateAnimation() {
    BattleCharacter::UpdateAnimation();
    if (!model.animator) return;
    Animator& animator = *model.animator;
    const float speed = proxySkill->GetMoveSpeed();
    animator.SetBool(CharacterAnimationId::stun, proxySkill->IsStun());
    // The walking clip needs both an order to walk and a speed above 0.01. The parameter is 1 or
    // 0.
    animator.SetInteger(CharacterAnimationId::move, controller && controller->moving && speed > 0.01f);
    animator.SetFloat(CharacterAnimationId::idleSpeed, idleSpeed);
    // At a speed of 2 and a scale of 1.5, the clip plays at 3.
    animator.SetFloat(CharacterAnimationId::runSpeed, _runSpeedScale > 0.01f ? speed * _runSpeedScale : idleSpeed);
    animator.SetFloat(CharacterAnimationId::hurtSpeed, hurtSpeed);
    animator.SetFloat(CharacterAnimationId::attackSpeed, proxySkill->GetAnimationSpeed());

    const AnimationCaster* caster = GetRunningCaster();
    // The picture follows the rotation of skillRoot during such an attack. ResetSprite sets its
    // local rotation back.
    if (caster && caster->rotateSprite && proxySkill->IsAttacking() && model.renderer)
        model.renderer->GetNode().SetRotation(skillRoot->GetRotation());
}

void Monster::ResetSprite() {
    if (model.renderer) model.renderer->GetNode().SetLocalRotation(Facing(false));
}

} // namespace Zorvan::Game::Earlier
