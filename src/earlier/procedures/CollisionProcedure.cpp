/*
 * Keeps a list of the fighters inside a trigger area: OnTriggerEnter admits and strikes them,
 * HitJob strikes them again at intervals, and OnTriggerExit or OnDestroy ends the effects on them.
 * Init leaves the area hidden, and SetAlive(true) shows it and enables its AnimationEffect. That
 * effect's events drive the end: the act event switches the colliders off, and the dead event runs
 * Fade, which destroys the area. The second class admits its own side instead, and answers certain
 * shots of the opposite side with a splash.
 */
#include "earlier/procedures/CollisionProcedure.h"

#include <limits>

#include "earlier/bodies/ProxySkill.h"
#include "earlier/bullets/Bullet.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/common/Rhythm.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/Emitter.h"
#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/render/Mask.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/TransformExtention.h"
#include "game/common/RuntimeConstant.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CollisionProcedure, _affectFriend, _model, _fade, _hitOnlyOnce);
ZORVAN_REGISTER(SixFireProtectionProcedure);

void CollisionProcedure::Init() {
    LifeProcedure::Init();
    _model.GetComponents(*this);
    _model.SetEnabled(false);
    animationEffect = _model.renderer ? _model.renderer->Get<AnimationEffect>() : Get<AnimationEffect>();
    if (animationEffect) {
        animationEffect->OnAnimationAct().AddListener(this, &CollisionProcedure::CollideEnd);
        animationEffect->OnDead().AddListener(this, &CollisionProcedure::Fade);
        animationEffect->SetEnabled(false);
    }
    InitAimedDamage();
    if (const Attacker* attacker = GetAttacker()) tickSpan = attacker->GetAttackSpan();
}

void CollisionProcedure::Emit() {
    // Must run before hitTask starts, because it sets the duration that HitJob reads.
    LifeProcedure::Emit();
    if (tickSpan > 0.01f) hitTask.Start(HitJob());
    Cast(procedureSpells.emitSpells, GetTarget());
}

void CollisionProcedure::SetAlive(bool value) {
    LifeProcedure::SetAlive(value);
    _model.SetEnabled(value);
    if (value && animationEffect) animationEffect->SetEnabled(true);
}

// Returns a copy without the entries that have become null, so TickTargets can loop over it even
// if a strike changes `targets`.
std::vector<Skill*> CollisionProcedure::GetAffectTargets() const {
    std::vector<Skill*> inside(targets.begin(), targets.end());
    std::erase(inside, nullptr);
    return inside;
}

bool CollisionProcedure::Meets(const Collider& other, bool ownSide) const {
    if (!IsAlive() || !other.IsTrigger()) return false;
    const CollisionGroup side = GetCollisionGroup();
    return ownSide ? ColliderExtention::IsFriend(other, side) : ColliderExtention::IsBattle(other, side);
}

Skill* CollisionProcedure::Admit(const Collider& other) {
    Skill* target = ColliderExtention::GetSkillTarget(other);
    // A fighter who is already listed yields null, so a second collider of the same fighter causes
    // no second strike.
    return target && CollectionExtention::AddUnique(targets, target) ? target : nullptr;
}

void CollisionProcedure::Release(const Collider& other, bool ownSide) {
    // Without an owner the area belongs to no side. It must still release the fighters who leave it.
    if (GetCollisionGroup() == CollisionGroup::None ? !other.IsTrigger() : !Meets(other, ownSide)) return;
    Skill* target = ColliderExtention::GetSkillTarget(other);
    // Defect runs only for a fighter who was really in the list, so effects aren't ended twice.
    if (target && std::erase(targets, target) > 0) Defect(target);
}

void CollisionProcedure::OnTriggerEnter(Collider& other) {
    Skill* target = Meets(other, _affectFriend) ? Admit(other) : nullptr;
    if (!target) return;
    Strike(target);
    // Restarts the time window of HitJob, so a running job goes on longer for the newcomer.
    startTime = Time::GetNow();
    if (_hitOnlyOnce) CollideEnd();
}

void CollisionProcedure::OnTriggerExit(Collider& other) { Release(other, _affectFriend); }

void CollisionProcedure::OnDestroy() {
    if (GetNode().GetScene().IsAsleep()) return;
    // The list is emptied first, so a Release during the loop finds nobody to defect a second
    // time.
    for (Skill* target : std::exchange(targets, {}))
        if (target) Defect(target);
}

void CollisionProcedure::CollideEnd() {
    for (Collider* collider : GetNode().GetAll<Collider>()) collider->SetEnabled(false);
}

void CollisionProcedure::TickTargets() {
    for (Skill* target : GetAffectTargets()) Strike(target);
}

Routine CollisionProcedure::HitJob() {
    startTime = Time::GetNow();
    Rhythm rhythm;
    // Stops one span before the end. With a duration of 3 and a span of 1, hits fall at about 0
    // and 1 seconds, since 2 is no longer below 2.
    while (Time::GetNow() - startTime < GetDuration() - tickSpan) {
        TickTargets();
        co_await rhythm.Next(tickSpan);
    }
}

void CollisionProcedure::Fade() {
    LifeProcedure::Fade();
    Dead();
}

// With _fade, the timer only starts the closing clip, and the area lives until the effect's dead
// event calls Fade. Without it, a delay of 0.01 or less is ignored.
void CollisionProcedure::KillDelay(float seconds) {
    if (_fade)
        deadTask.Invoke([this] { PlayFadeEffect(); }, seconds);
    else if (seconds > 0.01f)
        LifeProcedure::KillDelay(seconds);
}

void CollisionProcedure::PlayFadeEffect() {
    if (_model.animator) _model.animator->SetBool(BulletAnimationId::fade, true);
}

void SixFireProtectionProcedure::Init() {
    CollisionProcedure::Init();
    protectionCollider = Get<Collider>();
    contactFilter.useTriggers = true;
    if (EffectHandler* effect = GetHitEffect()) effect->Init();
}

void SixFireProtectionProcedure::Use() {
    SetAlive(true);
    Emit();
}

void SixFireProtectionProcedure::OnTriggerEnter(Collider& other) {
    if (Meets(other, false)) {
        if (const Bullet* bullet = other.Get<Bullet>()) Splash(*bullet);
    } else if (Skill* target = Meets(other, true) ? Admit(other) : nullptr) {
        // Strike isn't used here, because it would play the hit effect, which this class shows for
        // splashes.
        Hit(target, nullptr);
        Affect(target);
    }
}

void SixFireProtectionProcedure::Splash(const Bullet& bullet) {
    constexpr int BurstSkillId = 1;
    constexpr float InFront = -0.1f;
    const Emitter* emitter = bullet.ProcedureNode::GetCreater();
    const Collider* shape = bullet.Get<Collider>();
    if (!shape || !emitter || !emitter->skill || emitter->skill->GetId() != BurstSkillId) return;

    // The trigger event supplies only a collider, so the bullet's shape is swept along its path to
    // find the point and normal of the impact.
    Physics::Cast(*shape, bullet.GetDirection(), std::numeric_limits<float>::max(), contactFilter, castResults);
    const auto hit = std::ranges::find(castResults, protectionCollider, &RaycastHit::collider);
    // Accepts only surfaces that face mostly upward: a normal of (0, 1) passes, while (0.6, 0.8)
    // and (0, -1) are rejected.
    if (hit == castResults.end() || hit->normal.y <= 0 || std::abs(hit->normal.x) >= 0.5f) return;
    if (const Mask* mask = bullet.GetNode().GetBelow<Mask>()) mask->GetNode().SetActive(true);
    // An upward normal, at 90 degrees, leaves the effect unrotated.
    PlayEffect(GetHitEffect(), Vec3(hit->point, GetNode().GetPosition().z + InFront),
               RotationZ(TransformExtention::Angle2D(hit->normal) - 90));
}

} // namespace Zorvan::Game::Earlier
