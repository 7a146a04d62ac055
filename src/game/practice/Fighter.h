#pragma once

#include "tree/base/Percent.h"
#include "tree/base/Procedure.h"
#include "tree/base/TransformProbe.h"
#include "tree/pawn/Role.h"
#include "tree/stat/Expression.h"

namespace Zorvan {
class Animator;
class Collider;
} // namespace Zorvan

namespace Zorvan::Game {

class FighterBranch;
class Walker;

/// A shot has met a fighter: where, whom, and how much it hurt. All that a hit sets off finds its target here.
class FHitProbeContext : public FTransformProbeContext {
    ZORVAN_CLASS(FHitProbeContext, FTransformProbeContext)
public:
    FighterBranch* GetTarget() const { return target; }
    void SetTarget(FighterBranch* value) { target = value; }
    float GetDamage() const { return damage; }
    void SetDamage(float value) { damage = value; }

private:
    Ptr<FighterBranch> target;
    float damage = 0;
};

/// Somebody who fights on the practice ground: the mage, a dummy, a beast. Without health a fighter falls, and after a
/// while it stands again where it began.
class FighterLeaf : public RoleLeaf {
    ZORVAN_CLASS(FighterLeaf, RoleLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Spawned(FProbe* probe) override;
    void Die(FProbe* probe) override;
    void Land();
    void Dead(FProbe* probe) override;

    virtual void Hurt(FHitProbeContext& hit);
    /// Goes into a direction in this frame; zero stands still.
    void Walk(Vec2 direction);

    bool IsAlive() const { return health.GetValue() > 0; }
    const Percent& GetHealth() const { return health; }
    /// Units a second. Spells add operands, which are multiplied with it.
    AttributeLeaf* GetSpeed() const { return speed; }
    FighterBranch& GetFighter() const;

private:
    Percent health;
    MultipleExpressLeaf* speed = New<MultipleExpressLeaf>();
    Vec3 home = Vec3(0);

    void ShowHealth() const;
    Routine Lie();
};

/// The root of a fighter, with all that content says about it.
class FighterBranch : public RoleBranch {
    ZORVAN_CLASS(FighterBranch, RoleBranch)
public:
    void Construct() override;
    FighterLeaf* GetLeaf() const { return static_cast<FighterLeaf*>(GetRole()); }

private:
    friend class FighterLeaf;
    friend class MageLeaf;
    float health = 100;
    /// Seconds on the floor.
    float rest = 2;
    /// The part that bullets can hit.
    Ptr<Collider> target;
    Ptr<Node> healthBar;
    /// Who never walks has no walker.
    Ptr<Walker> walker;
    Ptr<Animator> body;
    FProcedure *hurtProcedure = New<FProcedure>(), *fallProcedure = New<FProcedure>(),
               *landProcedure = New<FProcedure>(), *riseProcedure = New<FProcedure>();
};

/// Stands beside the animator of a fighter and hears when the body has reached the floor.
class FighterBody : public Component {
    ZORVAN_CLASS(FighterBody, Component)
public:
    void DeadFinished();
};

/// Stands there and takes it.
class DummyBranch : public Concrete<FighterBranch, FighterLeaf> {
    ZORVAN_CLASS(DummyBranch, Concrete<FighterBranch, FighterLeaf>)
};

} // namespace Zorvan::Game
