#pragma once

#include "game/ammo/TrailBullet.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

/// The bullets that take the place of a bullet while its wand has an element.
struct FHeroBulletElementalDefine {
    Ptr<BulletAmmoChunk> _earth, _metal, _fire, _poison;
    static void Describe(RecordBuilder<FHeroBulletElementalDefine>& record);
};

/// Holds the variants of a bullet for each element.
class HeroBulletElementalSourceBranch : public AmmoSourceBranch {
    ZORVAN_CLASS(HeroBulletElementalSourceBranch, AmmoSourceBranch)
public:
    const FHeroBulletElementalDefine& GetElemental() const { return _elemental; }

private:
    FHeroBulletElementalDefine _elemental;
};

/// Finds the variant of a bullet for an element.
class HeroBulletElementalLibrary {
public:
    /// Returns null if the bullet has no variant for the element.
    static BulletAmmoChunk* GetBullet(const FHeroBulletElementalDefine& define, EElemental elemental);
};

/// Holds the authored data of a class of the hero's bullets.
class HeroBulletSourceChunk : public CommonAmmoSourceChunk {
    ZORVAN_CLASS(HeroBulletSourceChunk, CommonAmmoSourceChunk)
public:
    void DataLoaded() override;
    AmmoMovementSourceBranch* GetMovementSource() const { return movement; }
    /// Returns null if the bullet is the same with every element.
    const FHeroBulletElementalDefine* GetElemental() const {
        return _elemental ? &_elemental->GetElemental() : nullptr;
    }

private:
    Ptr<AmmoMovementSourceBranch> movement;
    Ptr<HeroBulletElementalSourceBranch> _elemental;
};

/// A bullet of the hero. If the hit of another bullet has fired it, and it goes through its targets, it spares the role
/// that was hit.
class HeroBulletLeaf : public TrailBulletLeaf {
    ZORVAN_CLASS(HeroBulletLeaf, TrailBulletLeaf)
public:
    void Enter(FProbe* probe) override;
};

/// The root of a bullet of the hero that flies straight and has no source.
class HeroPureBulletBranch : public AuthoredBullet<TrailBulletBranch, HeroBulletLeaf> {
    ZORVAN_CLASS(HeroPureBulletBranch, AuthoredBullet<TrailBulletBranch, HeroBulletLeaf>)
};

/// The root of a bullet of the hero whose source says how it flies and how it is animated.
class HeroBulletBranch : public Concrete<TrailBulletBranch, HeroBulletLeaf> {
    ZORVAN_CLASS(HeroBulletBranch, Concrete<TrailBulletBranch, HeroBulletLeaf>)
public:
    void Construct() override;
};

} // namespace Zorvan::Game
