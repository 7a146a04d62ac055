#pragma once

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Stores the muzzles of a barrel that uses different muzzles in turn. Each muzzle is created only once.
class MuzzleSelectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(MuzzleSelectorLeaf, SkillLeaf)
public:
    /// Makes the muzzle with the given settings the current muzzle, and returns it. Creates the muzzle if it does not
    /// exist yet. If `define` is null or has no shape, returns null and keeps the current muzzle.
    MuzzleLeaf* Select(FMuzzleData* define, FProbe* probe);
    MuzzleLeaf* GetMuzzle() const { return currentMuzzle; }

private:
    MuzzleLeaf* currentMuzzle = nullptr;
    std::vector<std::pair<Ptr<FMuzzleData>, MuzzleLeaf*>> muzzleDict;
};

} // namespace Zorvan::Game
