#pragma once

#include "engine/core/Values.h"
#include "tree/item/Item.h"

namespace Zorvan::Game {

class CommonAffectBuilderSourceBranch;

/// The weight of a wand. While a wand plays its pose, a wand with a greater weight can interrupt it. Other wands must
/// wait for the end of the pose.
enum class EWandWeightLevel { VeryLow, Low, Medium, High, VeryHigh };

/// The settings for the pose that a role plays when it uses a wand.
struct FPoseTickerData {
    /// A factor for the speed of the pose's animation.
    float _animationSpeed = 1;
    EWandWeightLevel _weightLevel = EWandWeightLevel::Medium;
    /// Contains the effects and spells that are played with every pose. May be null.
    Ptr<CommonAffectBuilderSourceBranch> poseBuilderBranch;

    static void Describe(RecordBuilder<FPoseTickerData>& record);
};

/// The part of a wand's source that gives the wand a pose. The wand then fires at the ticks of the pose's animation.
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
