#pragma once

#include "tree/emitter/Barrel.h"
#include "tree/emitter/Chamber.h"
#include "tree/item/Wand.h"
#include "tree/muzzle/Muzzle.h"
#include "tree/ticker/PeriodTickerData.h"

namespace Zorvan {
class Sprite;
}

namespace Zorvan::Game {

/// Emits bullets and effects where it points, or lays a spell on whoever was hit. What lies there already is refreshed.
class WandBarrelLeaf : public BarrelLeaf {
    ZORVAN_CLASS(WandBarrelLeaf, BarrelLeaf)
public:
    void EmitEntity(const FTransform& transform, Node* attachSlot, FProbe* probe) override;
    Node* FindAttach(FProbe* probe) override;
    SkillBranch* FindEntity(FProbe* probe) override;
    void SetClinging(bool value) { isClinging = value; }

private:
    bool isClinging = false;
};

/// The barrel of a wand, or of what its shots set off, with all parts authored in one place: the ammo, the machine that
/// repeats, the chamber that counts the shots of a volley, and the muzzle that spreads them.
class WandBarrelBranch : public Concrete<BarrelBranch, WandBarrelLeaf> {
    ZORVAN_CLASS(WandBarrelBranch, Concrete<BarrelBranch, WandBarrelLeaf>)
public:
    void Construct() override;

private:
    Ptr<AmmoAbility> ammo;
    FPeriodTickerData* machine = nullptr;
    FRevolveChamberData* chamber = nullptr;
    FMuzzleData* muzzle = nullptr;
    FProcedure* emitProcedure = New<FProcedure>();
    bool clinging = false;

    void ConstructMachine();
};

/// A wand that the mage can be given, with the picture by which the player knows it.
class PracticeWandBranch : public Concrete<WandBranch, WandLeaf> {
    ZORVAN_CLASS(PracticeWandBranch, Concrete<WandBranch, WandLeaf>)
public:
    Sprite* GetIcon() const { return icon; }

private:
    Ptr<Sprite> icon;
};

} // namespace Zorvan::Game
