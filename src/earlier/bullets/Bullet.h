#pragma once

#include "earlier/emitters/EmitSpace.h"
#include "earlier/procedures/ProcedureNode.h"
#include "earlier/spells/AnimationSpellGroup.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class Collider;
}
namespace Zorvan::Game {
class AnimationEffect;
}

namespace Zorvan::Game::Earlier {

class ActiveAnimationEffectPlayer;
class BulletAppearMovement;
class BulletBody;
class BulletEmitter;
class BulletProjectileMovement;
class BulletTrail;
class HitBulletProcedureAffector;
class SelfEnterProcedureAffector;
struct CastArg;

using BulletEvent = TypeEvent<Bullet*>;

/// What a bullet does when it flies into a wall.
enum class WallResponse { none = 0, fade = 1, bounce = 2 };

/// A procedure that flies. It may prepare and wait first; then it hits the enemies that it touches, pierces them or
/// bounces on, and at last fades. Its bullet emitter has all the numbers for that.
class Bullet : public ProcedureNode {
    ZORVAN_CLASS(Bullet, ProcedureNode)
public:
    static constexpr float BounceAngle = 270; ///< Degrees in which it looks for the next enemy.

    Ptr<BulletBody> body;   ///< Init looks below the node when content names none. May stay null.
    Ptr<BulletTrail> trail; ///< Init looks for it as for the body.
    Ptr<EffectHandler> emitEffect;
    Ptr<EffectHandler> pauseEffect;               ///< Plays while it waits to move.
    std::vector<Ptr<EffectHandler>> frameEffects; ///< The body's clips play them.
    bool hitFlash = true;                         ///< Whom it hits flashes.
    float fadeDuration = 0; ///< Seconds from its fade to its end, when it has neither a clip for that nor a trail.
    float deadDistance = 0; ///< How far it flies on after it was told to fade.
    int hitCount = 0;
    EmitSpace space = EmitSpace::world; ///< Where it flies. Init takes it from the emitter.

    void OnCreate() override;
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;

    void Init() override;
    void Use() override;
    void Reset() override;
    void Emit() override;
    void InitActs() override;
    void AddAffector(ProcedureAffector& affector) override;
    using ProcedureNode::Hit;
    void Hit(Skill* target) override;
    void PlayHitEffect(EffectHandler* effect, Vec3 position, const Quat& rotation) override;
    void Fade() override { FadeBullet(true); }
    void ImmediateFade() override;
    void PlayFadeEffect() override;

    BulletProjectileMovement* GetMovement() const override { return _movement; }
    void SetMovement(BulletProjectileMovement* value) override { _movement = value; }
    CollisionGroup GetCollisionGroup() const override;
    float GetDuration() const override { return _duration; }
    /// A lifetime that is set before it is emitted goes before the emitter's.
    void SetDuration(float value) override;
    float GetEmitDelay() const override { return _emitDelay; }
    void SetEmitDelay(float value) override { _emitDelay = value; }
    EffectHandler* GetHitEffect() const override { return _hitEffect; }

    /// Returns its creator if that is a bullet emitter and still exists.
    BulletEmitter* GetEmitter() const;

    // What it reads from that emitter. Without one it neither pierces, bounces nor follows.

    int GetPenerateCount() const;
    float GetPenerateRate() const;
    float GetBounceDistance() const;
    bool IsFollowTarget() const;

    // The steps from its emission to its flight, in their order.

    void StartPrepare();
    void FinishPrepare();
    void EmitBody();
    /// Sets the end of its lifetime going.
    void AutoDestroy();
    /// Lets it move after its delay.
    void StartMove();
    void ResumeMove();
    void EmitTrail();
    void EnableAffect();
    /// Hits those whom it has touched while it could not hit yet.
    void AffectContact();
    void StopMove();

    void EnterWall(Collider& collider);
    /// Turns towards the next enemy around the one that it has hit.
    void Bounce(Skill& target);

    void FadeBullet(bool castProcedure);
    /// Fades without playing its fade spells.
    void FadeWithoutProcedure() { FadeBullet(false); }
    /// Only the first call does anything.
    void StartFade(bool castProcedure);
    /// Plays the fade effect when the cast of a fade spell has ended.
    void FadeSpellControl(CastArg arg);

    void FindBody();
    /// Lets the body's whole animator run at the body's idle speed.
    void InitBodyIdle();

    /// Adds the spells of each act to the group of the same index, or removes them.
    static void SetActSpells(const std::vector<AnimationProcedureSpellGroup>& actSpells,
                             std::vector<AnimationSpellGroup>& targetGroups, bool value);

private:
    Ptr<EffectHandler> _hitEffect, _fadeEffect, _prepareEffect;
    RandFloat _prepareDuration;          ///< Seconds for which its body stays hidden.
    bool _prepareForDelay = false;       ///< It spends the emitter's delay preparing instead of waiting.
    bool _prepareAfterEmitDelay = false; ///< It waits first and prepares then.
    bool _fadeByOwner = false;           ///< It fades when its owner dies.
    bool _fadeSpellControl = false;      ///< It stays until the cast of a fade spell has ended.
    bool _fadeHit = false;               ///< It also hits while it stands.
    bool _castAfterEmit = false;         ///< Its own caster casts when it begins to move, not when it is used.
    WallResponse _wallResponse = WallResponse::none;

    Ptr<BulletProjectileMovement> _movement;
    Ptr<BulletAppearMovement> _appearMovement;
    Ptr<AnimationEffect> animationEffect;
    Ptr<ActiveAnimationEffectPlayer> activeAnimationEffectPlayer;
    Ptr<HitBulletProcedureAffector> _hitBulletAffector;
    Ptr<SelfEnterProcedureAffector> _selfEnterProcedureAffector;
    std::vector<Ptr<Skill>> contactSkills; ///< Whom it touches and could not hit yet.
    std::vector<Ptr<Skill>> bounceList;
    CoroutineTask emitTrailTask{*this, false};
    float _duration = 0, _emitDelay = 0;
    bool isDurationSet = false;
    bool _affectable = false;
    bool hasStartedFade = false;

    void InitParts();
    /// Takes a step after so many seconds; with 0 that happens before the call returns.
    void After(float seconds, void (Bullet::*step)());
    Routine ListenOwner();
    Routine WaitFade();
    void ShowBody(bool value);
    void EnableBodyEffect(bool value);
    void BindBodyEffect();
    bool IsOwnersCollider(const Collider& collider);
    /// Returns the body behind a hit trigger of the other side, or null.
    ProxySkill* FindOpponent(const Collider& collider) const;
    void ReflectOn(const Collider& wall);
    void Strike(ProxySkill& target);
    bool IsSpent() const;
    /// Returns whether a caster has taken on to tell of the end of its cast.
    bool CastControllingFadeSpells();
};

/// Marks a procedure that a BulletDeadline does not kill.
class BulletDeadlineGuard : public ActorComponent {
    ZORVAN_CLASS(BulletDeadlineGuard, ActorComponent)
};

} // namespace Zorvan::Game::Earlier
