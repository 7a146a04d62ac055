#pragma once

#include "framework/animation/Timeline.h"
#include "tree/spell/TimelineAffector.h"

namespace Zorvan::Game {

class FFloatingNumberEmissionDefine;

/// Lets a floating number rise and grow, also while the game is paused, and then ends it.
class FloatingNumberAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(FloatingNumberAffectorLeaf, TimelineAffectorLeaf)
public:
    void Construct() override;
    /// Starts the motion. A number whose emission lacks the two curves ends at once.
    void Play(FProbe* probe) override;

    void SetEmission(FFloatingNumberEmissionDefine* value);

private:
    Timeline timeline;
    Ptr<Node> node;
    FFloatingNumberEmissionDefine* emissionData = nullptr;
    Vec3 startPosition = Vec3(0);
    float moveStrength = 1, zoomStrength = 1;

    void FloatingStarted();
    void UpdateFloating(const std::vector<float>& values);
    void FloatingStopped();
};

} // namespace Zorvan::Game
