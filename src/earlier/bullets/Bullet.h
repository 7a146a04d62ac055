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

using BulletEvent = TypeEvent<Bullet*>; ///< Nothing uses this type.

/// What a bullet does when it flies into a wall.
enum class WallResponse { none = 0, fade = 1, bounce = 2 };

/// A shot that flies and hits the enemies that it touches. It can wait before it moves, pass through enemies and bounce
/// to the next one. The numbers for all of this come from its BulletEmitter.
class Bullet : public ProcedureNode {
    ZORVAN_CLASS(Bullet, ProcedureNode)
public:
    /// The angle, in degrees, in which a bouncing bullet looks for the next enemy.
    static constexpr float BounceAngle = 270;

    Ptr<BulletBody> body;   ///< The visible part. If null, Init looks for one below this node. May stay null.
    Ptr<BulletTrail> trail; ///< If null, Init looks for a trail below this node. May stay null.
    Ptr<EffectHandler> emitEffect;
    Ptr<EffectHandler> pauseEffect; ///< Played while the bullet waits to move.
    /// Visual effects that the clips of the body play. A clip names an effect by its index in this list.
    std::vector<Ptr<EffectHandler>> frameEffects;
    bool hitFlash = true; ///< If true, targets flash when the bullet hits them.
    /// Seconds from the end of the flight to the bullet's destruction, if it has no fade clip and no trail.
    float fadeDuration = 0;
    float deadDistance = 0; ///< How far the bullet still flies after Fade has been called.
    int hitCount = 0;
    EmitSpace space = EmitSpace::world; ///< The space in which the bullet flies. Init copies it from the emitter.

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
    /// Sets the duration in seconds. If this is called before Emit, the emitter's duration is ignored.
    void SetDuration(float value) override;
    float GetEmitDelay() const override { return _emitDelay; }
    void SetEmitDelay(float value) override { _emitDelay = value; }
    EffectHandler* GetHitEffect() const override { return _hitEffect; }

    /// Returns the BulletEmitter that created the bullet. Returns null if there is none, or if it no longer exists.
    BulletEmitter* GetEmitter() const;

    // Values from the emitter. Without an emitter, they are 0 and false.

    int GetPenerateCount() const;
    float GetPenerateRate() const;
    float GetBounceDistance() const;
    bool IsFollowTarget() const;

    // The steps from the emission to the flight, in order.

    void StartPrepare();
    void FinishPrepare();
    void EmitBody();
    /// Starts the timer that ends the bullet after its duration.
    void AutoDestroy();
    /// Starts the flight after the emit delay.
    void StartMove();
    void ResumeMove();
    void EmitTrail();
    /// Allows the bullet to hit from now on.
    void EnableAffect();
    /// Hits the enemies that the bullet touched before it was able to hit.
    void AffectContact();
    void StopMove();

    void EnterWall(Collider& collider);
    /// Turns the bullet towards another enemy near "target", which the bullet has just hit.
    void Bounce(Skill& target);

    /// Lets the bullet fly on for deadDistance, and then ends the bullet. If castProcedure is false, the fade spells
    /// are not played.
    void FadeBullet(bool castProcedure);
    /// Ends the bullet without playing its fade spells.
    void FadeWithoutProcedure() { FadeBullet(false); }
    /// Ends the flight at once, even if deadDistance is above 0. Only the first call does anything.
    void StartFade(bool castProcedure);
    /// Called when the cast of a fade spell has ended. Plays the fade effect.
    void FadeSpellControl(CastArg arg);

    /// Looks for the body below this node again. Content could call this function, but none does.
    void FindBody();
    /// Sets the speed of the body's animator to idleSpeed. Content could call this function, but none does.
    void InitBodyIdle();

    /// Adds the spells in `actSpells` to `targetGroups` if `value` is true, and removes them if `value` is false. Each
    /// entry of `actSpells` belongs to the entry of `targetGroups` with the same index.
    static void SetActSpells(const std::vector<AnimationProcedureSpellGroup>& actSpells,
                             std::vector<AnimationSpellGroup>& targetGroups, bool value);

private:
    Ptr<EffectHandler> _hitEffect, _fadeEffect, _prepareEffect;
    RandFloat _prepareDuration; ///< Seconds for which the bullet prepares, with its body hidden.
    /// If true, the emitter's emitDelay is used as the time for preparing, and _prepareDuration is ignored.
    bool _prepareForDelay = false;
    /// If true, the bullet first waits for its emitDelay and then prepares. If false, it prepares first.
    bool _prepareAfterEmitDelay = false;
    bool _fadeByOwner = false;      ///< If true, the bullet fades when its owner dies.
    bool _fadeSpellControl = false; ///< If true, the bullet remains until the cast of a fade spell has ended.
    bool _fadeHit = false;          ///< If true, the bullet can also hit while it does not move.
    /// If true, the bullet's own caster casts when the flight begins, and not when the bullet is emitted.
    bool _castAfterEmit = false;
    WallResponse _wallResponse = WallResponse::none;

    Ptr<BulletProjectileMovement> _movement;
    Ptr<BulletAppearMovement> _appearMovement;
    Ptr<AnimationEffect> animationEffect;
    Ptr<ActiveAnimationEffectPlayer> activeAnimationEffectPlayer;
    Ptr<HitBulletProcedureAffector> _hitBulletAffector;
    Ptr<SelfEnterProcedureAffector> _selfEnterProcedureAffector;
    std::vector<Ptr<Skill>> contactSkills; ///< Enemies that the bullet touches, but was not able to hit yet.
    std::vector<Ptr<Skill>> bounceList; ///< Enemies that the bullet has already hit, and therefore does not bounce to.
    CoroutineTask emitTrailTask{*this, false};
    float _duration = 0, _emitDelay = 0;
    bool isDurationSet = false;
    bool _affectable = false;
    bool hasStartedFade = false;

    void InitParts();
    /// Calls the member function "step" after some seconds. With 0 seconds, the call happens before After returns.
    void After(float seconds, void (Bullet::*step)());
    Routine ListenOwner();
    Routine WaitFade();
    void ShowBody(bool value);
    void EnableBodyEffect(bool value);
    void BindBodyEffect();
    bool IsOwnersCollider(const Collider& collider);
    /// Returns the body of the enemy that the collider belongs to. Returns null if the collider belongs to no enemy.
    ProxySkill* FindOpponent(const Collider& collider) const;
    void ReflectOn(const Collider& wall);
    void Strike(ProxySkill& target);
    bool IsSpent() const;
    /// Casts the fade spells. Returns whether the bullet must wait until one of the casts has ended.
    bool CastControllingFadeSpells();
};

/// Protects the bullet on this node from walls with a BulletDeadline, which destroy other bullets.
class BulletDeadlineGuard : public ActorComponent {
    ZORVAN_CLASS(BulletDeadlineGuard, ActorComponent)
};

} // namespace Zorvan::Game::Earlier
