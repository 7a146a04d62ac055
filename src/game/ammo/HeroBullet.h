#pragma once

#include "game/ammo/TrailBullet.h"
#include "game/damage/Elemental.h"

namespace Zorvan::Game {

/// The variants of a bullet, one for each element that its wand can have. If a variant is null, the bullet does not
/// change with this element.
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

/// Finds the variant of a bullet for an element, such as fire.
class HeroBulletElementalLibrary {
public:
    /// Returns the variant of a bullet for an element, or null if there is none.
    static BulletAmmoChunk* GetBullet(const FHeroBulletElementalDefine& define, EElemental elemental);
};

/// Holds the authored data of a class of the hero's bullets.
class HeroBulletSourceChunk : public CommonAmmoSourceChunk {
    ZORVAN_CLASS(HeroBulletSourceChunk, CommonAmmoSourceChunk)
public:
    void DataLoaded() override;
    AmmoMovementSourceBranch* GetMovementSource() const { return movement; }
    /// Returns the variants of the bullet for the elements, or null if there are none.
    const FHeroBulletElementalDefine* GetElemental() const {
        return _elemental ? &_elemental->GetElemental() : nullptr;
    }

private:
    Ptr<AmmoMovementSourceBranch> movement;
    Ptr<HeroBulletElementalSourceBranch> _elemental;
};

/// A bullet of the hero. If it was fired because another bullet or a buff hit a role, it cannot hit the same role. This
/// does not apply to bullets that can hit any number of targets.
class HeroBulletLeaf : public TrailBulletLeaf {
    ZORVAN_CLASS(HeroBulletLeaf, TrailBulletLeaf)
public:
    void Enter(FProbe* probe) override;
};

/// The root branch of a simple bullet of the hero, which flies straight ahead. It needs no source branch.
class HeroPureBulletBranch : public AuthoredBullet<TrailBulletBranch, HeroBulletLeaf> {
    ZORVAN_CLASS(HeroPureBulletBranch, AuthoredBullet<TrailBulletBranch, HeroBulletLeaf>)
};

/// The root branch of a hero's bullet whose source defines the movement and the animation.
class HeroBulletBranch : public Concrete<TrailBulletBranch, HeroBulletLeaf> {
    ZORVAN_CLASS(HeroBulletBranch, Concrete<TrailBulletBranch, HeroBulletLeaf>)
public:
    void Construct() override;
};

} // namespace Zorvan::Game
