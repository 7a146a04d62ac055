#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

class CommonBuffBranch;
class CommonBuffSourceChunk;
class CommonBulletBranch;
class FFlipbookAmmoArgumentDefine;
class FlipbookAmmoArgumentSourceBranch;

/// The object of every bullet, buff and particle of the live game. It always goes back to the pool.
class CommonAmmoChunk : public AmmoAbility {
    ZORVAN_CLASS(CommonAmmoChunk, AmmoAbility)
public:
    void OnConstruction() override;
    /// Raises the constructed event once all branches stand.
    void Construct() override;
};

/// The authored data that all ammo of one class share.
class CommonAmmoSourceChunk : public Ability {
    ZORVAN_CLASS(CommonAmmoSourceChunk, Ability)
public:
    FFlipbookAmmoArgumentDefine* GetBodyArgument() const;

private:
    Ptr<FlipbookAmmoArgumentSourceBranch> _bodyArgument;
};

// The three kinds. Where content names no root, it is the first branch of that kind on or below the object.

/// The object of a bullet.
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

/// The object of a buff or a debuff.
class BuffAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(BuffAmmoChunk, CommonAmmoChunk)
public:
    /// First lets the buff make the leaf that its source asks for.
    void OnConstruction() override;
    AmmoBranch* GetAmmoRootBranch() const override;
    CommonBuffSourceChunk* GetSource() const { return _buffSource; }
    CommonBuffBranch* GetCommonBuff() const;

private:
    Ptr<CommonBuffBranch> _buff;
    Ptr<CommonBuffSourceChunk> _buffSource;
};

/// The object of an effect, a trail or a floating number.
class ParticleAmmoChunk : public CommonAmmoChunk {
    ZORVAN_CLASS(ParticleAmmoChunk, CommonAmmoChunk)
public:
    AmmoBranch* GetAmmoRootBranch() const override;

private:
    Ptr<ParticleBranch> _particle;
};

/// The two nodes of an ammo's template that its body is made from; each may be none.
struct FCommonAmmoSlotProperty {
    /// May carry an AnimationNotify with an animator, which then plays the body's animations.
    Ptr<Node> _ammoRoot;
    /// Its renderer, or that of a child, shows the ammo.
    Ptr<Node> _body;

    Node* GetBody() const { return _body; }
    static void Describe(RecordBuilder<FCommonAmmoSlotProperty>& record);
};

} // namespace Zorvan::Game
