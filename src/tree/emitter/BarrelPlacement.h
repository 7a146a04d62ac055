#pragma once

#include "tree/emitter/SkillEmitter.h"

namespace Zorvan::Game {

/// The settings of an ammo (`Define`) together with those of its barrel: where the shots begin, and which builders
/// prepare them.
template<class Define> class BarrelPlacement : public Define {
public:
    /// `localMuzzlePosition` moves the start of the shots along the axes of the pivot (see
    /// SkillEmitterLeaf::CalculateEmitTransform), in units. `localMuzzleRotator` turns the shots, in degrees around
    /// each axis.
    Vec3 localMuzzlePosition = Vec3(0), localMuzzleRotator = Vec3(0);
    /// `worldMuzzlePosition` moves the start of the shots along the axes of the world, in units. `worldMuzzleRotator`
    /// turns the shots in addition to `localMuzzleRotator`, in degrees around each axis.
    Vec3 worldMuzzlePosition = Vec3(0), worldMuzzleRotator = Vec3(0);
    std::vector<Ptr<SkillBuilderSourceBranch>> builderList;

    Quat GetLocalMuzzleRotation() const { return RotatorToRotation(localMuzzleRotator); }
    Quat GetWorldMuzzleRotation() const { return RotatorToRotation(worldMuzzleRotator); }
    /// Stores the builders that prepare each shot, and loads their data.
    void LoadBuilders(const std::vector<Ptr<SkillBuilderSourceBranch>>& builders) {
        for (const Ptr<SkillBuilderSourceBranch>& builder : builders)
            if (builder) builder->LoadData();
        builderList = builders;
    }
};

} // namespace Zorvan::Game
