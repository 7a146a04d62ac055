#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

/// How an ammo flies. The bullet drives it: Emit when it is spawned, Update every frame, Stop when it ends.
class AmmoMovementLeaf : public Leaf, public ISpellPlayable, public ITimePlayable {
    ZORVAN_CLASS(AmmoMovementLeaf, Leaf)
public:
    /// Builders set the emit speed afterwards.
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

/// A movement that content puts on an ammo's object; its speed counts in units a second.
class AmmoMovement : public Branch {
    ZORVAN_CLASS(AmmoMovement, Branch)
public:
    void Construct() override;
    Leaf* GetRootLeaf() const override { return movementPointer; }
    AmmoMovementLeaf* GetLeaf() const { return movementPointer; }
    void EnrolLeaf(AmmoMovementLeaf* leaf) { movementPointer = leaf; }
    float speed = 0;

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
    void Stop(FProbe* probe = nullptr) override { velocityVector = Vec3(0); }
    float GetSpeed() const override { return speedValue; }
    void SetSpeed(float value) override { speedValue = value; }
    /// The way of this frame.
    void ProjectileMove(Vec3 velocity);
    Vec3 velocityVector = Vec3(0, 0, 1);

private:
    float speedValue = 0;
};

/// The straight flight as a component of an ammo's object.
class AmmoProjectileMovement : public Concrete<AmmoMovement, AmmoProjectileMovementLeaf> {
    ZORVAN_CLASS(AmmoProjectileMovement, Concrete<AmmoMovement, AmmoProjectileMovementLeaf>)
};

} // namespace Zorvan::Game
