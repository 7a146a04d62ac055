/*
 * Runs a bullet from its preparation to its end. Init connects body, trail and movements and reads
 * the delay from the emitter. Emit then leads, through an optional preparing phase, to EmitBody,
 * StartMove and ResumeMove. A collision strikes an opponent at once or stores him in contactSkills
 * until the bullet can affect him. FadeBullet, StartFade and PlayFadeEffect end the bullet, and
 * hasStartedFade keeps that from starting twice. EmitBody sets the alive state and PlayFadeEffect
 * clears it; outside this span, opponents are not struck and FadeBullet does nothing.
 */
#include "earlier/bullets/Bullet.h"

#include "earlier/bodies/ProxySkill.h"
#include "earlier/buildings/Wall.h"
#include "earlier/bullets/BulletBody.h"
#include "earlier/bullets/BulletMovement.h"
#include "earlier/bullets/BulletTrail.h"
#include "earlier/casting/Caster.h"
#include "earlier/characters/BattleCharacter.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/common/ColliderExtention.h"
#include "earlier/damage/Attacker.h"
#include "earlier/effects/ActiveEffectPlayer.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/emitters/BulletEmitter.h"
#include "earlier/heroes/HeroSensor.h"
#include "earlier/procedures/HitBulletProcedureAffector.h"
#include "earlier/procedures/SelfEnterProcedureAffector.h"
#include "engine/animation/Animator.h"
#include "engine/core/Assert.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Layers.h"
#include "framework/basics/CollectionExtention.h"
#include "framework/basics/ColliderFunction.h"
#include "framework/basics/NumberExtention.h"
#include "framework/basics/TransformExtention.h"
#include "framework/effects/ChildCollision.h"
#include "game/common/RuntimeConstant.h"
#include "game/screens/AnimationEffect.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(Bullet) {
    ZORVAN_OPTIONAL(body, trail, _hitEffect, hitFlash, emitEffect, pauseEffect, _fadeEffect, frameEffects,
                    _prepareEffect, _prepareDuration, fadeDuration, _fadeByOwner, _fadeSpellControl, _fadeHit,
                    _castAfterEmit, _prepareForDelay, _prepareAfterEmitDelay, _wallResponse);
    ZORVAN_METHODS(FindBody, InitBodyIdle);
}
ZORVAN_REGISTER(BulletDeadlineGuard);

namespace {

constexpr std::string_view WallTag = "Wall";

void PlayEffectAt(EffectHandler* effect, const Node& place) {
    ProcedureNode::PlayEffect(effect, place.GetPosition(), place.GetRotation());
}

} // namespace

// Emission.

void Bullet::OnCreate() {
    ProcedureNode::OnCreate();
    _movement = Get<BulletProjectileMovement>();
    _appearMovement = Get<BulletAppearMovement>();
}

// Without an emitter, only the parts are connected, and the delays keep the values they have.
void Bullet::Init() {
    const BulletEmitter* emitter = GetEmitter();
    if (emitter) space = emitter->emitSpace;
    InitParts();
    if (!emitter) return;

    ColliderExtention::SetGroupTag(*this, GetCollisionGroup());
    ProcedureNode::Init();
    // The emitter's delay fills one of two roles: it becomes the length of the preparing phase, or
    // the wait before the movement starts.
    if (const float delay = emitter->emitDelay.Get(); _prepareForDelay)
        _prepareDuration = delay;
    else
        _emitDelay = delay;
    if (_appearMovement) _appearMovement->StartMove();
    InitActs();
    if (_fadeByOwner) StartRoutine(ListenOwner());
}

void Bullet::InitParts() {
    if (!body) body = GetNode().GetBelow<BulletBody>();
    if (body) body->Init(*this);
    if (!trail) trail = GetNode().GetBelow<BulletTrail>();
    if (trail) trail->Init(*this);
    if (_movement) _movement->Init(*this);
    if (_appearMovement) _appearMovement->Init(*this);

    // An affector on this node is used only if AddAffector has not already supplied one.
    if (auto* own = Get<SelfEnterProcedureAffector>(); own && !_selfEnterProcedureAffector) {
        _selfEnterProcedureAffector = own;
        own->procedure = this;
        own->Init();
    }
    if (auto* childCollision = GetNode().GetBelow<ChildCollision>(false))
        childCollision->onCollisionBegin.Add({this, &Bullet::OnTriggerEnter});
}

void Bullet::InitActs() {
    if (body) SetActSpells(procedureSpells.actSpells, body->actSpells, true);
}

// Adds or removes the spells of each act in the group with the same index. The targets grow only
// when adding: three acts against one target group make it three. When removing, the loop stops at
// the shorter list, so missing groups are skipped.
void Bullet::SetActSpells(const std::vector<AnimationProcedureSpellGroup>& actSpells,
                          std::vector<AnimationSpellGroup>& targetGroups, bool value) {
    if (value && targetGroups.size() < actSpells.size()) targetGroups.resize(actSpells.size());
    for (std::size_t act = 0; act < std::min(actSpells.size(), targetGroups.size()); ++act) {
        for (const ProcedureSpellHandle* handle : actSpells[act].spells) {
            if (value)
                CollectionExtention::AddUnique(targetGroups[act].spells, handle->GetSpell());
            else
                std::erase(targetGroups[act].spells, handle->GetSpell());
        }
    }
}

// With _castAfterEmit, the bullet is emitted directly, and ResumeMove triggers the caster once the
// bullet starts to fly.
void Bullet::Use() {
    if (!_castAfterEmit) {
        ProcedureNode::Use();
        return;
    }
    GetNode().SetActive(true);
    InitDamage();
    Emit();
}

void Bullet::Reset() {
    ProcedureNode::Reset();
    if (body) body->Reset();
}

void Bullet::AddAffector(ProcedureAffector& affector) {
    ProcedureNode::AddAffector(affector);
    if (auto* hitBullet = affector.As<HitBulletProcedureAffector>()) _hitBulletAffector = hitBullet;
    if (auto* selfEnter = affector.As<SelfEnterProcedureAffector>()) _selfEnterProcedureAffector = selfEnter;
}

void Bullet::Emit() {
    const BulletEmitter* emitter = GetEmitter();
    if (!emitter) {
        ProcedureNode::Emit();
        _affectable = true;
        return;
    }

    // A duration given through SetDuration takes precedence over the emitter's.
    if (!isDurationSet) _duration = emitter->GetDuration().Get();
    deadDistance = emitter->GetDeadDistance().Get();
    if (_movement) {
        _movement->startSpeed = emitter->GetEmitSpeed().Get() * _movement->startSpeedScale;
        _movement->acceleration = emitter->acceleration.Get();
        _movement->maxMovement = emitter->range.Get();
    }

    // The upper bound decides whether there is a preparing phase. Take an emit delay of 1 and a
    // preparation of 0.5 seconds. With _prepareAfterEmitDelay, the body appears after 1.5 seconds
    // and may move at once. Otherwise it appears after 0.5 seconds and waits another second in
    // StartMove.
    if (_prepareDuration.GetHigh() <= 0.01f) {
        EmitBody();
    } else if (_prepareAfterEmitDelay) {
        ShowBody(false);
        After(_emitDelay, &Bullet::StartPrepare);
    } else {
        StartPrepare();
    }
    // Counted from the emission, independently of the preparation and the emit delay. The bullet
    // may thus be able to affect targets before it moves, or only later.
    After(emitter->affectDelay, &Bullet::EnableAffect);
}

void Bullet::After(float seconds, void (Bullet::*step)()) {
    ComponentExtension::Invoke(
        *this, [this, step] { (this->*step)(); }, seconds);
}

void Bullet::StartPrepare() {
    ShowBody(false);
    PlayEffect(_prepareEffect, 0);
    After(_prepareDuration.Get(), &Bullet::FinishPrepare);
}

void Bullet::FinishPrepare() {
    ShowBody(true);
    if (_prepareEffect) _prepareEffect->Stop(0);
    EmitBody();
}

void Bullet::ShowBody(bool value) {
    if (body) body->SetVisible(value);
}

void Bullet::EmitBody() {
    // If the body has a clip for appearing, an event in that clip starts the movement.
    if (!body || !body->HasState(BulletAnimationStateId::appear)) StartMove();
    if (body) {
        TransformExtention::SetPositionZ(GetNode(), 0);
        BindBodyEffect();
        if (emitEffect) activeAnimationEffectPlayer = emitEffect->GetNode().GetBelow<ActiveAnimationEffectPlayer>();
    }
    for (EffectHandler* effect : frameEffects) {
        if (!effect) continue;
        effect->Init();
        if (const Emitter* emitter = GetCreater()) effect->SetSpace(emitter->GetNode());
    }
    if (GetAttacker()) damage->aimTarget = GetTarget();
    Cast(procedureSpells.emitSpells, GetTarget());
    PlayEffectAt(emitEffect, GetNode());
    AutoDestroy();
    // Comes last: until now, OnTriggerEnter has ignored opponents, and FadeBullet has had no
    // effect.
    SetAlive(true);
}

// Needs a body. An effect with automatic speed is stretched to the attacker's attack span, unless
// that span is close to zero. When the effect ends, the bullet fades, so the effect's length can
// limit the bullet's life.
void Bullet::BindBodyEffect() {
    animationEffect = body->model.renderer ? body->model.renderer->Get<AnimationEffect>() : nullptr;
    if (!animationEffect) return;
    const Emitter* emitter = GetCreater();
    const Attacker* attacker = emitter && emitter->skill ? emitter->skill->GetAttacker() : nullptr;
    if (animationEffect->IsAutoSpeed() && animationEffect->GetAnimation() && attacker &&
        attacker->GetAttackSpan() > 0.01f)
        animationEffect->SetSpan(attacker->GetAttackSpan());
    animationEffect->OnDead().AddListener(this, &Bullet::Fade);
    // The body stays frozen and hidden during the emit delay. ResumeMove enables it again.
    if (!_prepareAfterEmitDelay && _emitDelay > 0.01f) EnableBodyEffect(false);
}

void Bullet::EnableBodyEffect(bool value) {
    body->model.SetEnabled(value);
    if (body->model.animator) body->model.animator->SetEnabled(value);
    animationEffect->SetEnabled(value);
}

// A duration of 5 fades the bullet after 5 seconds. A duration of 0 sets no fade, but destroys the
// node after 30 seconds. With -1, no timer is started at all.
void Bullet::AutoDestroy() {
    constexpr float LongestLife = 30;
    if (_duration > 0.01f)
        StartRoutine(WaitFade());
    else if (_duration > -0.99f)
        GetNode().DestroyAfter(LongestLife);
}

// If the duration grows from 3 to 5 during the first wait, the loop waits another 2 seconds. A
// shorter duration does not cut a wait that has already begun.
Routine Bullet::WaitFade() {
    // A spell may extend _duration in the meantime.
    for (float time = 0; time < _duration;) {
        const float rest = _duration - time;
        co_await Seconds(rest);
        time += rest;
    }
    Fade();
}

// Checks the owner in every frame. An owner that no longer exists counts as dead.
Routine Bullet::ListenOwner() {
    for (;;) {
        if (const BattleCharacter* owner = GetOwner(); !owner || !owner->alive) Fade();
        co_await NextFrame();
    }
}

// Flight.

void Bullet::StartMove() {
    // With a delay of -1, the bullet never moves.
    if (_prepareAfterEmitDelay || (_emitDelay < 0.01f && _emitDelay > -0.99f))
        ResumeMove();
    else if (_emitDelay > 0.01f)
        After(_emitDelay, &Bullet::ResumeMove);
    PlayEffectAt(pauseEffect, GetNode());
}

void Bullet::ResumeMove() {
    // A delayed call may arrive after the bullet has begun to fade, and must not set it in motion
    // again.
    if (hasStartedFade) return;
    if (_appearMovement) _appearMovement->StopMove();
    if (_movement) _movement->StartMove();
    if (trail) emitTrailTask.Invoke([this] { EmitTrail(); }, trail->emitTrailDelay);
    if (animationEffect) EnableBodyEffect(true);
    // Targets touched while the bullet stood still are hit now. If the affect delay is still
    // running, EnableAffect does this later.
    if (_affectable) AffectContact();
    if (_castAfterEmit && GetCaster()) GetCaster()->ImmediateCast();
    if (pauseEffect) pauseEffect->Stop(EffectHandler::All);
}

void Bullet::EmitTrail() {
    if (trail) trail->Emit(*this);
}

void Bullet::StopMove() {
    if (_movement) _movement->StopMove();
}

// Hits.

void Bullet::EnableAffect() {
    _affectable = true;
    AffectContact();
}

void Bullet::AffectContact() {
    // The list is emptied before the loop, so that a contact added or removed during a hit does
    // not disturb the iteration.
    for (Skill* target : std::exchange(contactSkills, {})) {
        if (!target) continue;
        Hit(target, _hitEffect);
        Affect(target);
    }
    if (IsSpent()) Fade();
}

// A count of -1 means no limit. With a count of 2, the bullet survives the hits 1 and 2 and is
// spent at the third. With 0, the first hit ends it.
bool Bullet::IsSpent() const {
    const int penerateCount = GetPenerateCount();
    return penerateCount != -1 && hitCount > penerateCount;
}

// The order of the checks matters. Walls come first, and a bullet with an affector for other
// bullets or for its owner returns before the search for opponents. A bullet with a self-enter
// affector therefore never strikes anyone here.
void Bullet::OnTriggerEnter(Collider& other) {
    if (other.GetNode().tag == WallTag) {
        EnterWall(other);
        return;
    }
    if (ProcedureNode* struck = _hitBulletAffector ? other.GetNode().GetAbove<ProcedureNode>() : nullptr) {
        _hitBulletAffector->Hit(*struck);
        return;
    }
    if (_selfEnterProcedureAffector) {
        if (IsOwnersCollider(other)) _selfEnterProcedureAffector->Enter();
        return;
    }

    ProxySkill* target = IsAlive() ? FindOpponent(other) : nullptr;
    if (!target || std::ranges::count(ignoreTargetList, Ptr<Skill>(target)) > 0) return;
    // A moving bullet strikes at once as soon as it can affect. One that waits for its start only
    // remembers the target, unless _fadeHit allows the strike.
    if (_affectable && (!_movement || _movement->IsEnabled() || _fadeHit))
        Strike(*target);
    else
        contactSkills.emplace_back(target);
}

void Bullet::OnTriggerExit(Collider& other) {
    if (ProcedureNode* left = _hitBulletAffector ? other.GetNode().GetAbove<ProcedureNode>() : nullptr) {
        _hitBulletAffector->Leave(*left);
        return;
    }
    if (_selfEnterProcedureAffector && IsOwnersCollider(other)) _selfEnterProcedureAffector->Exit();
    if (contactSkills.empty()) return;
    // A target that leaves before the bullet takes effect is not hit.
    if (const Skill* target = FindOpponent(other)) std::erase(contactSkills, target);
}

bool Bullet::IsOwnersCollider(const Collider& collider) {
    // An item may have a collider of its own on the owner, such as a stone that circles him.
    if (collider.GetNode().layer == Layers::Skill) return false;
    const ProxySkill* touched = ColliderExtention::GetSkillTarget(collider);
    return touched && touched == GetProxy();
}

ProxySkill* Bullet::FindOpponent(const Collider& collider) const {
    const bool isOpponent = collider.IsTrigger() && ColliderExtention::IsBattle(collider, GetCollisionGroup());
    return isOpponent ? ColliderExtention::GetSkillTarget(collider) : nullptr;
}

void Bullet::Strike(ProxySkill& target) {
    // The bullet passes through a target that is dashing and invincible.
    const BattleCharacter* victim = target.GetOwner();
    // Both conditions are needed: a target that is invincible but still has its collision enabled
    // is struck as usual.
    if (target.CheckInvincible(*damage) && victim && victim->movement && !victim->movement->IsCollisionEnabled())
        return;

    // Counted first, because IsSpent and Bounce both rely on the current hit being included.
    ++hitCount;
    Hit(&target);
    // Even a bullet with hits left goes on only if the random check on the penetration rate
    // succeeds.
    if (IsSpent() || !NumberExtention::RandPercent(GetPenerateRate())) {
        Fade();
    } else {
        if (GetBounceDistance() > 0.01f) Bounce(target);
        Cast(procedureSpells.penerateSpells, &target);
    }
    // Runs after Bounce, which may have changed the damage scale, and also for the hit that makes
    // the bullet fade.
    Affect(&target);
}

void Bullet::Hit(Skill* target) { Hit(target, _hitEffect); }

void Bullet::PlayHitEffect(EffectHandler* effect, Vec3 position, const Quat& rotation) {
    ProcedureNode::PlayHitEffect(effect, position, rotation);
    if (body && body->GetNode().IsActiveInHierarchy() && body->HasState(BulletAnimationStateId::hit))
        body->model.animator->SetBool(BulletAnimationId::hit, true);
}

void Bullet::EnterWall(Collider& collider) {
    Wall* wall = collider.Get<Wall>();
    if (!wall) return;
    if (_wallResponse == WallResponse::bounce) {
        ReflectOn(collider);
    } else if (_wallResponse == WallResponse::fade) {
        // Cleared before Fade, so that a bullet stopped by a wall does not cast its fade spells.
        procedureSpells.Clear();
        Fade();
    }
    // The wall is told of the hit whatever the response is.
    wall->ActorCollision(this);
}

void Bullet::ReflectOn(const Collider& wall) {
    if (!_movement) return;
    const Vec2 reflection =
        ColliderFunction::ReflectDirection(GetNode().GetPosition(), _movement->GetDirection(), wall);
    // Without a usable reflection, the bullet keeps its direction.
    if (SamePlace(reflection, Vec2(0))) return;
    _movement->MarkStart();
    // In world orientation, only the flight direction changes. Otherwise the movement is turned by
    // a rotation.
    if (space == EmitSpace::worldOrientation)
        _movement->SetDirection(reflection);
    else
        _movement->SetRotation(TransformExtention::Rotation2D(reflection));
}

// Turns the bullet to the next target after a hit. If none is found, the direction stays as it is.
// Unless the bullet may bounce back, each struck target is added to the list that is handed to the
// search.
void Bullet::Bounce(Skill& target) {
    ZORVAN_ASSERT(hitCount >= 1);
    const BulletEmitter* emitter = GetEmitter();
    if (!emitter || !_movement) return;
    if (!emitter->IsBounceBack()) bounceList.emplace_back(&target);

    const Skill* next =
        HeroSensor::GetNearTarget(target, _movement->GetDirection(), GetBounceDistance(), BounceAngle, bounceList, {});
    if (next) {
        _movement->MarkStart();
        _movement->SetRotation(TransformExtention::Rotation2D(next->GetNode().GetPosition() - GetNode().GetPosition()));
        // The scale falls with each further hit. With a bounce attack scale of 0.6, the second hit
        // gets 0.6, the third 0.3 and the fourth 0.2. The first hit keeps its scale.
        if (hitCount > 1) damage->baseScale = emitter->GetBounceAttackScale() / static_cast<float>(hitCount - 1);
    } else if (emitter->IsBounceBack() && hitCount == 1) {
        damage->baseScale = emitter->GetBounceBackFirstPower();
    }
    // Added at the first hit only; otherwise the bonus would pile up with each bounce.
    if (const Attacker* attacker = GetAttacker(); attacker && hitCount == 1)
        damage->baseConstantValue =
            damage->baseConstantValue +
            NumberExtention::MulPercent(emitter->GetBounceWeaponHigh(), attacker->GetAttackScale());
}

// The bullet's end.

void Bullet::ImmediateFade() {
    if (childCasterFadeProcedure)
        childCasterFadeProcedure->Fade();
    else
        Fade();
}

// With a deadDistance of 2, the first call only limits the movement to 2 more units and sets
// deadDistance to 0, so the next call reaches StartFade. The caster and the child procedures are
// stopped at the first call already.
void Bullet::FadeBullet(bool castProcedure) {
    if (!IsAlive()) return;
    if (deadDistance > 0.01f && _movement) {
        // At the end of this last stretch, the movement fades the bullet again.
        _movement->MarkStart();
        _movement->maxMovement = std::exchange(deadDistance, 0.0f);
    } else {
        StartFade(castProcedure);
    }
    if (Caster* caster = GetCaster()) caster->StopCast(this);
    // Iterates over a copy, since a fading child may change the list.
    for (ProcedureNode* child : std::vector(childProcedureList))
        if (child) child->Fade();
}

void Bullet::StartFade(bool castProcedure) {
    if (std::exchange(hasStartedFade, true)) return;
    procedureSpells.Reset();
    if (_fadeSpellControl && !procedureSpells.fadeSpells.empty()) {
        StopMove();
        // The casters now decide about the end: FadeSpellControl plays the fade effect later.
        if (castProcedure && CastControllingFadeSpells()) return;
    } else if (castProcedure) {
        Cast(procedureSpells.fadeSpells, GetTarget());
    }
    PlayFadeEffect();
}

// Casts the fade spells and returns true if at least one caster keeps control of the fade. A
// temporary listener is placed on each caster, once even if several spells share it. After the
// cast, the listeners are withdrawn, and a caster from which this fails counts as having taken
// over.
bool Bullet::CastControllingFadeSpells() {
    const Callback<CastArg> listener(this, &Bullet::FadeSpellControl);
    std::vector<Ptr<Caster>> casters;
    for (const ProcedureSpellHandle* handle : procedureSpells.fadeSpells) {
        Spell* spell = handle->GetSpell();
        if (!spell) continue;
        spell->SetParentProcedure(this);
        Caster* caster = spell->GetCaster();
        if (caster && CollectionExtention::AddUnique(casters, caster)) caster->AddTempCastEndListener(listener);
    }
    Cast(procedureSpells.fadeSpells, GetTarget());

    bool isTakenOver = false;
    for (Caster* caster : casters)
        if (caster && !caster->RemoveTempCastEndListener(listener)) isTakenOver = true;
    return isTakenOver;
}

void Bullet::FadeSpellControl(CastArg arg) {
    // Several casters may report their end. The first one clears the alive state through
    // PlayFadeEffect, so the later ones do nothing.
    if (!arg.use && IsAlive()) PlayFadeEffect();
}

// The end is shown by the body's fade clip if it has one, otherwise by the trail. A bullet with
// neither is removed after fadeDuration.
void Bullet::PlayFadeEffect() {
    if (body && body->HasState(BulletAnimationStateId::fade)) {
        body->PlayFadeEffect();
        if (trail)
            trail->SpriteFade(*this);
        else
            StopMove();
        emitTrailTask.Stop();
    } else if (trail) {
        trail->DurationFade(*this);
    } else {
        After(fadeDuration, &Bullet::Dead);
    }

    if (_fadeEffect) {
        // An effect below the bullet keeps its own place, while a separate one is played where the
        // bullet is.
        const bool isOwnChild = _fadeEffect->GetNode().GetParent() == &GetNode();
        PlayEffectAt(_fadeEffect, isOwnChild ? _fadeEffect->GetNode() : GetNode());
    }
    if (activeAnimationEffectPlayer) activeAnimationEffectPlayer->Fade();
    SetAlive(false);
}

// Getters and setters.

CollisionGroup Bullet::GetCollisionGroup() const {
    // A bullet tagged as a wall belongs to no side.
    return GetNode().tag == WallTag ? CollisionGroup::None : ProcedureNode::GetCollisionGroup();
}

void Bullet::SetDuration(float value) {
    _duration = value;
    isDurationSet = true;
}

BulletEmitter* Bullet::GetEmitter() const { return Zorvan::Cast<BulletEmitter>(GetCreater()); }

// Without an emitter the count is 0, so the first hit ends the bullet.
int Bullet::GetPenerateCount() const { return GetEmitter() ? GetEmitter()->GetPenerateCount() : 0; }

float Bullet::GetPenerateRate() const { return GetEmitter() ? GetEmitter()->penerateRate : 0; }

float Bullet::GetBounceDistance() const { return GetEmitter() ? GetEmitter()->GetBounceDistance() : 0; }

bool Bullet::IsFollowTarget() const { return GetEmitter() && GetEmitter()->IsFollowTarget(); }

void Bullet::FindBody() { body = GetNode().GetBelow<BulletBody>(false); }

void Bullet::InitBodyIdle() {
    if (body && body->model.animator) body->model.animator->speed = body->idleSpeed;
}

} // namespace Zorvan::Game::Earlier
