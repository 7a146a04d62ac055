#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

/// Says how an ammo flies. The bullet drives it: Emit when it is spawned, Update every frame, Stop when it ends. Speeds
/// count in units a second.
class AmmoMovementLeaf : public Leaf, public ISpellPlayable, public ITimePlayable {
    ZORVAN_CLASS(AmmoMovementLeaf, Leaf)
public:
    /// Sets the emit speed back to 0; builders set it anew for each life.
    void Init(FProbe* probe = nullptr) override;
    virtual void Emit(FProbe* probe = nullptr) {}
    void Play(FProbe* probe) override { Emit(probe); }
    void Start(FProbe* probe = nullptr) override {}
    virtual void Update(float deltaTime, FProbe* probe = nullptr) {}
    void Finish(FProbe* probe = nullptr) override {}
    void Stop(FProbe* probe = nullptr) override {}
    virtual float GetEmitSpeed() const { return 0; }
    virtual void SetEmitSpeed(float value) {}
    virtual float GetSpeed() const { return 0; }
    virtual void SetSpeed(float value) {}
};

/// A movement that content puts on an ammo's object.
class AmmoMovement : public Branch {
    ZORVAN_CLASS(AmmoMovement, Branch)
public:
    float speed = 0; ///< In units a second.

    void Construct() override;
    Leaf* GetRootLeaf() const override { return movementPointer; }
    AmmoMovementLeaf* GetLeaf() const { return movementPointer; }
    void EnrolLeaf(AmmoMovementLeaf* leaf) { movementPointer = leaf; }

private:
    AmmoMovementLeaf* movementPointer = nullptr;
};

/// Makes the movement of each bullet of a class.
class AmmoMovementSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(AmmoMovementSourceBranch, AmmoSourceBranch)
public:
    virtual AmmoMovementLeaf* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) { return nullptr; }
    template<class T> T* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) {
        return Cast<T>(CreateMovement(owner, probe));
    }
};

/// Flies straight, along its node's own axes.
class AmmoProjectileMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(AmmoProjectileMovementLeaf, AmmoMovementLeaf)
public:
    Vec3 velocityVector = Vec3(0, 0, 1);

    void Stop(FProbe* probe = nullptr) override { velocityVector = Vec3(0); }
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    /// Moves the node by a vector that is seen from the node itself.
    void ProjectileMove(Vec3 velocity);

private:
    float speedValue = 0;
};

/// The straight flight as a component of an ammo's object.
class AmmoProjectileMovement : public Concrete<AmmoMovement, AmmoProjectileMovementLeaf> {
    ZORVAN_CLASS(AmmoProjectileMovement, Concrete<AmmoMovement, AmmoProjectileMovementLeaf>)
};

} // namespace Zorvan::Game
