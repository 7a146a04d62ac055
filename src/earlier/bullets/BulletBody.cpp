/*
 * Connects a bullet with the animation of its visible part. Init has to run first, because it
 * stores the bullet that the clip functions act on and fills the list of spells that Act plays.
 * After that, events in the clips drive the bullet: they start its flight, play spells and
 * effects, fade it or kill it. In the other direction, the bullet's fade reaches the animators
 * through a parameter.
 */
#include "earlier/bullets/BulletBody.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/bullets/BulletMovement.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/spells/Spell.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(BulletBody) {
    ZORVAN_OPTIONAL(model, idleSpeed, appearSpeed, fadeSpeed, _actSpells, actNode, _fadeAnimators);
    ZORVAN_METHODS(Emit, Act, Effect, StopEffect, Fade, Dead, SkillFade, SkillAct, Drag, Cast, EmitAct, EmitEffect,
                   EffectAct, FadeAct, FadeEffect, FadeDead, FadeActDead, DeadAct);
}

void BulletBody::Init(Bullet& newBullet) {
    // WriteSpeeds below needs both the bullet and the animator of the model, so these two lines
    // must stay in front of it.
    bullet = &newBullet;
    model.GetComponents(*this);
    WriteSpeeds();

    // Works on a copy, so that Reset can empty actSpells and the next Init can fill it again from
    // _actSpells. The loop runs before the template's spells are appended, so it prepares the
    // body's own spells only.
    actSpells = _actSpells;
    for (const AnimationSpellGroup& group : actSpells) {
        for (Spell* spell : group.spells) {
            if (!spell) continue;
            spell->PreInit(newBullet);
            spell->Init();
            spell->InitSub();
        }
    }
    // The act spells of the template's body play too. Nothing adds any to a template at present.
    if (const Bullet* source = Zorvan::Cast<Bullet>(newBullet.GetPrefab()); source && source->body)
        actSpells.insert(actSpells.end(), source->body->actSpells.begin(), source->body->actSpells.end());
}

// Speeds up to 0.01 are not written. If the model has no animation, an animator on the bullet's
// own node gets the appear speed, provided that it has an appear state.
void BulletBody::WriteSpeeds() {
    const auto write = [](Animator& animator, int parameter, float speed) {
        if (speed > 0.01f) animator.SetFloat(parameter, speed);
    };
    if (model.HasAnimation()) {
        write(*model.animator, EffectAnimationId::speed, idleSpeed);
        write(*model.animator, BulletAnimationId::appearSpeed, appearSpeed);
        write(*model.animator, BulletAnimationId::fadeSpeed, fadeSpeed);
    } else if (Animator* outer = bullet->Get<Animator>(); outer && outer->HasState(BulletAnimationStateId::appear)) {
        write(*outer, BulletAnimationId::appearSpeed, appearSpeed);
    }
}

void BulletBody::SetVisible(bool value) {
    GetNode().SetActive(value);
    if (value) WriteSpeeds();
}

bool BulletBody::HasState(int state) const { return model.HasAnimation() && model.animator->HasState(state); }

// Only sets a parameter. The bullet is destroyed later, when the fade clip calls Dead.
void BulletBody::PlayFadeEffect() {
    if (model.animator) model.animator->SetBool(BulletAnimationId::fade, true);
    for (Animator* animator : _fadeAnimators)
        if (animator) animator->SetBool(BulletAnimationId::fade, true);
}

void BulletBody::Emit() {
    if (bullet) bullet->StartMove();
}

void BulletBody::Act(int id) {
    if (!bullet) return;
    // The place and the target are read when the clip event arrives, so the spells start from
    // where the bullet is now and not from where it was emitted.
    const Node& place = actNode ? *actNode : bullet->GetNode();
    for (Spell* spell : CollectionExtention::Get(actSpells, id).spells)
        if (spell) spell->Affect(bullet->GetTarget(), place.GetPosition(), place.GetRotation());
}

EffectHandler* BulletBody::FindEffect(int frame) const {
    return bullet ? CollectionExtention::Get(bullet->frameEffects, frame).Get() : nullptr;
}

void BulletBody::Effect(int frame) { ProcedureNode::PlayEffect(FindEffect(frame), EffectHandler::All); }

void BulletBody::StopEffect(int frame) {
    if (EffectHandler* effect = FindEffect(frame)) effect->Stop(EffectHandler::All);
}

void BulletBody::Fade() {
    if (bullet) bullet->Fade();
}

void BulletBody::Dead() {
    if (bullet) bullet->Kill();
}

// Goes to the bullet's proxy and not to the bullet, unlike Fade.
void BulletBody::SkillFade() {
    if (ProxySkill* proxy = bullet ? bullet->GetProxy() : nullptr) proxy->Fade();
}

void BulletBody::SkillAct(int id) {
    if (ProxySkill* proxy = bullet ? bullet->GetProxy() : nullptr) proxy->Act(id);
}

void BulletBody::Drag(float x) {
    BulletProjectileMovement* movement = bullet ? bullet->GetMovement() : nullptr;
    // This test has to come first, since a BulletAnimationMovement is also a
    // BulletProjectileMovement and would otherwise be moved as a whole. In the other case, Drag(2)
    // moves the bullet by -2 along its right side.
    if (auto* sliding = Zorvan::Cast<BulletAnimationMovement>(movement))
        sliding->DragSprite(x);
    else if (movement)
        movement->Move2D(bullet->GetNode().GetRight(), -x);
}

void BulletBody::EmitAct(int id) {
    Emit();
    Act(id);
}

void BulletBody::EmitEffect(int id) {
    Emit();
    Effect(id);
}

void BulletBody::EffectAct(int id) {
    Effect(id);
    Act(id);
}

void BulletBody::FadeAct(int id) {
    Fade();
    Act(id);
}

void BulletBody::FadeEffect(int id) {
    Fade();
    Effect(id);
}

void BulletBody::FadeDead() {
    Fade();
    Dead();
}

void BulletBody::FadeActDead(int id) {
    FadeAct(id);
    Dead();
}

// The act comes first although the name suggests otherwise, because Act reads the position and the
// target of the bullet that Dead kills.
void BulletBody::DeadAct(int id) {
    Act(id);
    Dead();
}

} // namespace Zorvan::Game::Earlier
