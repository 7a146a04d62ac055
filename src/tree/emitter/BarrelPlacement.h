#pragma once

#include "tree/emitter/SkillEmitter.h"

namespace Zorvan::Game {

/// Adds to the record of an ammo what its barrel knows: where the shots begin, and who fits them out.
template<class Define> class BarrelPlacement : public Define {
public:
    /// An offset that turns with the pivot: the position in units, the rotator in degrees about each axis.
    Vec3 localMuzzlePosition = Vec3(0), localMuzzleRotator = Vec3(0);
    /// An offset that keeps its direction in the world: the position in units, the rotator in degrees about each axis.
    Vec3 worldMuzzlePosition = Vec3(0), worldMuzzleRotator = Vec3(0);
    std::vector<Ptr<SkillBuilderSourceBranch>> builderList;

    Quat GetLocalMuzzleRotation() const { return RotatorToRotation(localMuzzleRotator); }
    Quat GetWorldMuzzleRotation() const { return RotatorToRotation(worldMuzzleRotator); }
    /// Loads the data of the builders that fit out each shot, and keeps them.
    void LoadBuilders(const std::vector<Ptr<SkillBuilderSourceBranch>>& builders) {
        for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
            if (builder) builder->LoadData();
        builderList = builders;
    }
};

} // namespace Zorvan::Game
