#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

/// Controls how a bullet flies. The bullet calls Emit when it is spawned, Update every frame and Stop when it ends.
/// Speeds are in units per second.
class AmmoMovementLeaf : public Leaf, public ISpellPlayable, public ITimePlayable {
    ZORVAN_CLASS(AmmoMovementLeaf, Leaf)
public:
    /// Resets the emit speed to 0. Builders set the speed again for each shot.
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

/// A component on an ammo object that controls how the ammo flies.
class AmmoMovement : public Branch {
    ZORVAN_CLASS(AmmoMovement, Branch)
public:
    float speed = 0; ///< In units per second.

    void Construct() override;
    Leaf* GetRootLeaf() const override { return movementPointer; }
    AmmoMovementLeaf* GetLeaf() const { return movementPointer; }
    void EnrolLeaf(AmmoMovementLeaf* leaf) { movementPointer = leaf; }

private:
    AmmoMovementLeaf* movementPointer = nullptr;
};

/// Base class for components that create the movement leaf of each bullet.
class AmmoMovementSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(AmmoMovementSourceBranch, AmmoSourceBranch)
public:
    virtual AmmoMovementLeaf* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) { return nullptr; }
    template<class T> T* CreateMovement(SkillBranch* owner, FProbe* probe = nullptr) {
        return Cast<T>(CreateMovement(owner, probe));
    }
};

/// Moves an ammo straight ahead, in the direction in which its node points.
class AmmoProjectileMovementLeaf : public AmmoMovementLeaf {
    ZORVAN_CLASS(AmmoProjectileMovementLeaf, AmmoMovementLeaf)
public:
    Vec3 velocityVector = Vec3(0, 0, 1);

    void Stop(FProbe* probe = nullptr) override { velocityVector = Vec3(0); }
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    /// Moves the node along its own axes. Despite its name, `velocity` is a distance in units.
    void ProjectileMove(Vec3 velocity);

private:
    float speedValue = 0;
};

/// A component that makes its ammo fly straight ahead.
class AmmoProjectileMovement : public Concrete<AmmoMovement, AmmoProjectileMovementLeaf> {
    ZORVAN_CLASS(AmmoProjectileMovement, Concrete<AmmoMovement, AmmoProjectileMovementLeaf>)
};

} // namespace Zorvan::Game
