#pragma once

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Keeps the muzzles of a barrel that fires now from one and now from another, so that each is created only once.
class MuzzleSelectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(MuzzleSelectorLeaf, SkillLeaf)
public:
    /// Makes the muzzle of the given data the current one, and returns it. It is created when its data comes for the
    /// first time. If the data is null or has no shape, this returns null and keeps the current muzzle.
    MuzzleLeaf* Select(FMuzzleData* define, FProbe* probe);
    MuzzleLeaf* GetMuzzle() const { return currentMuzzle; }

private:
    MuzzleLeaf* currentMuzzle = nullptr;
    std::vector<std::pair<Ptr<FMuzzleData>, MuzzleLeaf*>> muzzleDict;
};

} // namespace Zorvan::Game
