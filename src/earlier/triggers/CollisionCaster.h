#pragma once

#include "earlier/damage/Damage.h"
#include "earlier/stats/PropertyNode.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan {
struct RaycastHit;
}

namespace Zorvan::Game::Earlier {

/// The base of casters that react to opponents inside the trigger collider on the same node.
class CollisionCaster : public ConditionCaster {
    ZORVAN_CLASS(CollisionCaster, ConditionCaster)
public:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    /// Called when an opponent enters the trigger collider.
    virtual void AffectTarget(Skill& target) {}
    /// Called when an opponent leaves the trigger collider.
    virtual void DefectTarget(Skill& target) {}

protected:
    std::vector<Ptr<Skill>> targets; ///< The opponents inside the trigger collider.
    bool isRemoved = false;          ///< True from DetachAll until the next Attach.
};

/// Casts its spell on all opponents inside its trigger collider whenever its owner hits one of them. Starts to listen
/// to hits in ImmediateCast.
class CollisionTargetHitListener : public CollisionCaster {
    ZORVAN_CLASS(CollisionTargetHitListener, CollisionCaster)
public:
    void ImmediateCast() override;
    void AttackCast(Damage* damage);
};

/// An aura that casts its spell at regular intervals on all opponents inside its trigger collider. If the aura belongs
/// to a bullet or an area, no spell is cast: the bullet or area hits the opponents.
class CollisionTickCaster : public CollisionCaster {
    ZORVAN_CLASS(CollisionTickCaster, CollisionCaster)
public:
    /// How often per second the aura affects the opponents inside. If it is 0, each opponent is affected once, on
    /// entering the trigger collider.
    float affectSpeed = 0;
    Ref<FloatPropertyNode> affectSpeedNode = MakeRef<FloatPropertyNode>();

    void Init() override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    void ImmediateCast() override;
    void AffectTarget(Skill& target) override;
    void DefectTarget(Skill& target) override;

    /// Starts the routine that calls TickTargets at regular intervals, unless it runs already.
    void ActiveHitTask();
    void TickTargets();
    void TickTarget(Skill& target);
    /// Returns the seconds between two ticks.
    float GetTickSpan() const { return 1 / affectSpeedNode->GetFloat(); }

private:
    /// Seconds before the first tick. If negative, the first tick comes after GetTickSpan() seconds.
    float _startDelay = -1;
    Ptr<EffectHandler> _tickEffect;
    RoutineHandle hitTask;

    Routine Tick();
};

/// Used only by the bullets of the boss Imper. Makes the target of a bullet immune to the element of the
/// InvincibleSpell below this skill. If an earlier bullet made the target immune to another element, that immunity
/// ends.
class ImperInvincibleCollisionCaster : public CollisionTickCaster {
    ZORVAN_CLASS(ImperInvincibleCollisionCaster, CollisionTickCaster)
public:
    void Init() override;
    void StartCast(Skill* user) override;

private:
    ElementType casterElement = ElementType::none; ///< The element to which the target becomes immune.
};

/// A caster that is attached to a fighter. Casts once on each opponent that the fighter runs into. Each such collision
/// also ends the knock-back of the fighter who owns this caster.
class BodyCollisonCaster : public ConditionCaster {
    ZORVAN_CLASS(BodyCollisonCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    /// Called when the fighter's body has run into something.
    void HitTarget(RaycastHit hit);
    void AffectTarget(Skill* target);
    /// Called when the fighter's knock-back has ended. Ends the bullet, area or buff to which this caster belongs.
    void DetachParent();

private:
    bool _affectProxy = false; ///< If true, a fighter who runs into an opponent triggers a cast on that opponent.
    /// Only used if this caster belongs to a bullet, area or buff. If true, a collision with a wall triggers a cast on
    /// the target of that bullet, area or buff.
    bool _affectWall = false;
    /// If true, the end of the fighter's knock-back also ends the bullet, area or buff to which this caster belongs.
    bool _detachWhenKnockEnd = false;
    std::vector<Ptr<Skill>> ignoreTargets;
};

} // namespace Zorvan::Game::Earlier
