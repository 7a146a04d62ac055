#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class CommonBuffBranch;
class CommonBuffSourceChunk;
class CommonBulletBranch;
class FFlipbookAmmoArgumentDefine;
class FlipbookAmmoArgumentSourceBranch;

/// The object of every bullet, buff and particle of the live game. When its life is over it returns to the pool.
class CommonAmmoChunk : public AmmoAbility {
    ZORVAN_CLASS(CommonAmmoChunk, AmmoAbility)
public:
    void OnConstruction() override;
    /// Constructs all branches, and then tells whoever waits for that.
    void Construct() override;
};

/// Holds the authored data that all ammo of one class share.
class CommonAmmoSourceChunk : public Ability {
    ZORVAN_CLASS(CommonAmmoSourceChunk, Ability)
public:
    /// Returns how the body is animated, or null for the usual values.
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const;

private:
    Ptr<FlipbookAmmoArgumentSourceBranch> _bodyArgument;
};

/// The object of a bullet. Where content names no root branch, it is the first bullet on the object or below.
class BulletAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(BulletAmmoChunk, CommonAmmoChunk)
public:
    AmmoBranch* GetAmmoRootBranch() const override;
    CommonAmmoSourceChunk* GetSource() const { return _bulletSource; }
    CommonBulletBranch* GetCommonBullet() const;

private:
    Ptr<CommonBulletBranch> _bullet;
    Ptr<CommonAmmoSourceChunk> _bulletSource;
};

/// The object of a buff or a debuff. Where content names no root branch, it is the first buff on the object or below.
class BuffAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(BuffAmmoChunk, CommonAmmoChunk)
public:
    /// Lets the root branch create the leaf that the source asks for, and then constructs the object.
    void OnConstruction() override;
    AmmoBranch* GetAmmoRootBranch() const override;
    CommonBuffSourceChunk* GetSource() const { return _buffSource; }
    CommonBuffBranch* GetCommonBuff() const;

private:
    Ptr<CommonBuffBranch> _buff;
    Ptr<CommonBuffSourceChunk> _buffSource;
};

/// The object of an effect, a trail or a floating number. Where content names no root branch, it is the first particle
/// on the object or below.
class ParticleAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(ParticleAmmoChunk, CommonAmmoChunk)
public:
    AmmoBranch* GetAmmoRootBranch() const override;

private:
    Ptr<ParticleBranch> _particle;
};

/// Names the two nodes of an ammo's template from which its body is made. Either may be null.
struct FCommonAmmoSlotProperty {
    /// The node whose AnimationNotify plays the animations of the body, if it has one.
    Ptr<Node> _ammoRoot;
    /// The node that shows the ammo. The renderer is on it or on one of its children.
    Ptr<Node> _body;

    static void Describe(RecordBuilder<FCommonAmmoSlotProperty>& record);
};

} // namespace Zorvan::Game
