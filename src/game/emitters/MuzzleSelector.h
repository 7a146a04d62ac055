#pragma once

#include "tree/muzzle/Muzzle.h"

namespace Zorvan::Game {

/// Keeps one muzzle for each shape that its barrel has used.
class MuzzleSelectorLeaf : public SkillLeaf {
    ZORVAN_CLASS(MuzzleSelectorLeaf, SkillLeaf)
public:
    /// A muzzle is made and initialised when its record comes for the first time. A record without a shape, or none,
    /// gives none and leaves the current one as it is.
    MuzzleLeaf* Select(FMuzzleData* define, FProbe* probe);
    MuzzleLeaf* GetMuzzle() const { return currentMuzzle; }

private:
    MuzzleLeaf* currentMuzzle = nullptr;
    std::vector<std::pair<Ptr<FMuzzleData>, MuzzleLeaf*>> muzzleDict;
};

} // namespace Zorvan::Game
