#pragma once

#include "tree/ammo/Ammo.h"

namespace Zorvan::Game {

/// An ammo that only plays its emit hook, for example a sound or a flash of light.
class SonicLeaf : public AmmoLeaf {
    ZORVAN_CLASS(SonicLeaf, AmmoLeaf)
};

/// The root branch of an ammo that only plays its emit hook.
class SonicBranch : public Concrete<AmmoBranch, SonicLeaf> {
    ZORVAN_CLASS(SonicBranch, Concrete<AmmoBranch, SonicLeaf>)
public:
    SonicLeaf* GetLeaf() const { return LeafAs<SonicLeaf>(); }
};

/// Base class for components that hold the settings of sounds.
class SonicSourceBranch : public SkillSourceBranch {
    ZORVAN_CLASS(SonicSourceBranch, SkillSourceBranch)
};

} // namespace Zorvan::Game
