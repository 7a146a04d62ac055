#pragma once

#include "earlier/damage/Damage.h"
#include "earlier/stats/PropertyNode.h"
#include "earlier/triggers/ConditionCaster.h"

namespace Zorvan {
struct RaycastHit;
}

namespace Zorvan::Game::Earlier {

/// Sits beside a trigger and knows the opponents inside it.
class CollisionCaster : public ConditionCaster {
    ZORVAN_CLASS(CollisionCaster, ConditionCaster)
public:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Collider& other) override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    /// These tell that an opponent has entered, and that it leaves.
    virtual void AffectTarget(Skill& target) {}
    virtual void DefectTarget(Skill& target) {}

protected:
    std::vector<Ptr<Skill>> targets;
    bool isRemoved = false; ///< DetachAll came after the last Attach.
};

/// Casts on all opponents inside its trigger when its owner hits one of them. ImmediateCast lets it begin to listen.
class CollisionTargetHitListener : public CollisionCaster {
    ZORVAN_CLASS(CollisionTargetHitListener, CollisionCaster)
public:
    void ImmediateCast() override;
    void AttackCast(Damage* damage);
};

/// An aura: it casts on all opponents inside its trigger at a steady rate. On a procedure it lets that hit them
/// instead.
class CollisionTickCaster : public CollisionCaster {
    ZORVAN_CLASS(CollisionTickCaster, CollisionCaster)
public:
    float affectSpeed = 0; ///< Ticks a second; with 0 it hits each opponent once, as that enters.
    Ref<FloatPropertyNode> affectSpeedNode = MakeRef<FloatPropertyNode>();

    void Init() override;
    void Attach(Skill* parent) override;
    void DetachAll() override;
    void ImmediateCast() override;
    void AffectTarget(Skill& target) override;
    void DefectTarget(Skill& target) override;

    /// Starts the ticks, in place of those that run.
    void ActiveHitTask();
    void TickTargets();
    void TickTarget(Skill& target);
    float GetTickSpan() const { return 1 / affectSpeedNode->GetFloat(); }

private:
    float _startDelay = -1; ///< Seconds before the first tick; below 0, one span.
    Ptr<EffectHandler> _tickEffect;
    RoutineHandle hitTask;

    Routine Tick();
};

/// On a procedure of the boss Imper: makes the target invincible to the element of the InvincibleSpell below its skill,
/// in place of another such protection, and uses the procedure up. A target that has that protection already is spared.
class ImperInvincibleCollisionCaster : public CollisionTickCaster {
    ZORVAN_CLASS(ImperInvincibleCollisionCaster, CollisionTickCaster)
public:
    void Init() override;
    void StartCast(Skill* user) override;

private:
    ElementType casterElement = ElementType::none;
};

/// Casts on what its parent's body runs into, once for each opponent, and ends its owner's knock-back there.
class BodyCollisonCaster : public ConditionCaster {
    ZORVAN_CLASS(BodyCollisonCaster, ConditionCaster)
public:
    void Attach(Skill* parent) override;
    using ConditionCaster::Cast;
    void Cast(bool use) override;

    void HitTarget(RaycastHit hit);
    void AffectTarget(Skill* target);
    void DetachParent();

private:
    bool _affectProxy = false;        ///< Casts on the fighters that are run into.
    bool _affectWall = false;         ///< At a wall, casts on the target of its parent procedure.
    bool _detachWhenKnockEnd = false; ///< Ends its parent procedure with the knock-back.
    std::vector<Ptr<Skill>> ignoreTargets;
};

} // namespace Zorvan::Game::Earlier
