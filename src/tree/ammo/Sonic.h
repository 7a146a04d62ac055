#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

/// An ammo that does nothing but play its emit procedure: a sound, a burst of light.
class SonicLeaf : public AmmoLeaf {
    ZORVAN_CLASS(SonicLeaf, AmmoLeaf)
};

/// The root of an ammo that only plays its emit procedure.
class SonicBranch : public Concrete<AmmoBranch, SonicLeaf> {
    ZORVAN_CLASS(SonicBranch, Concrete<AmmoBranch, SonicLeaf>)
public:
    SonicLeaf* GetLeaf() const { return LeafAs<SonicLeaf>(); }
};

/// The base of the branches that hold the data of sounds.
class SonicSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(SonicSourceBranch, SkillSourceBranch)
};

} // namespace Zorvan::Game
