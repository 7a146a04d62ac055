#pragma once

#include "game/ammo/TrailBullet.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

/// The classes that take the place of a bullet while its wand has an element.
struct FHeroBulletElementalDefine {
    Ptr<BulletAmmoChunk> _earth, _metal, _fire, _poison;
    static void Describe(RecordBuilder<FHeroBulletElementalDefine>& record);
};

/// Holds those classes.
class HeroBulletElementalSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(HeroBulletElementalSourceBranch, AmmoSourceBranch)
public:
    const FHeroBulletElementalDefine& GetElemental() const { return _elemental; }

private:
    FHeroBulletElementalDefine _elemental;
};

/// Finds the variant of an element.
class HeroBulletElementalLibrary {
public:
    /// None for the elements that have no variant.
    static BulletAmmoChunk* GetBullet(const FHeroBulletElementalDefine& define, EElemental elemental);
};

/// The authored data of a class of the hero's bullets.
class HeroBulletSourceChunk : public CommonAmmoSourceChunk {
    ZORVAN_CLASS(HeroBulletSourceChunk, CommonAmmoSourceChunk)
public:
    void DataLoaded() override;
    AmmoMovementSourceBranch* GetMovementSource() const { return movement; }
    const FHeroBulletElementalDefine* GetElemental() const {
        return _elemental ? &_elemental->GetElemental() : nullptr;
    }

private:
    Ptr<AmmoMovementSourceBranch> movement;
    Ptr<HeroBulletElementalSourceBranch> _elemental;
};

/// One that penetrates and was emitted by a hit spares the role that was hit.
class HeroBulletLeaf : public TrailBulletLeaf {
    ZORVAN_CLASS(HeroBulletLeaf, TrailBulletLeaf)
public:
    void Enter(FProbe* probe) override;
};

/// A bullet of the hero that flies straight and has no source.
class HeroPureBulletBranch : public AuthoredBullet<TrailBulletBranch, HeroBulletLeaf> {
    ZORVAN_CLASS(HeroPureBulletBranch, AuthoredBullet<TrailBulletBranch, HeroBulletLeaf>)
};

/// One that takes its movement and its animation from the source of its object.
class HeroBulletBranch : public Concrete<TrailBulletBranch, HeroBulletLeaf> {
    ZORVAN_CLASS(HeroBulletBranch, Concrete<TrailBulletBranch, HeroBulletLeaf>)
public:
    void Construct() override;
};

} // namespace Zorvan::Game
