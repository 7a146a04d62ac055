#pragma once

#include "engine/core/Values.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CommonAffectBuilderSourceBranch;

/// How firmly a wand holds the body of its role while it poses. A heavier wand breaks a pose off; any other has to wait
/// for its end.
enum class EWandWeightLevel { VeryLow, Low, Medium, High, VeryHigh };

/// How a wand moves the body of its role.
struct FPoseTickerData {
    /// A factor on the speed of the pose's animation.
    float _animationSpeed = 1;
    EWandWeightLevel _weightLevel = EWandWeightLevel::Medium;
    /// The effects and spells that are played with every pose. May be null.
    Ptr<CommonAffectBuilderSourceBranch> poseBuilderBranch;

    static void Describe(RecordBuilder<FPoseTickerData>& record);
};

/// The part of a wand's source that gives the wand a pose. Such a wand fires on the ticks of the pose's animation.
class PoseCasterSourceBranch : public ItemSourceBranch {
    ZORVAN_CLASS(PoseCasterSourceBranch, ItemSourceBranch)
public:
    void DataLoaded() override;
    FPoseTickerData* GetPoseCaster() { return &_poseCaster; }

private:
    FPoseTickerData _poseCaster;
    Ptr<CommonAffectBuilderSourceBranch> _poseBuilder;
};

} // namespace Zorvan::Game
