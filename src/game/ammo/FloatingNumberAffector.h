#pragma once

#include "framework/animation/Timeline.h"
#include "tree/spell/TimelineAffector.h"

namespace Zorvan::Game {

class FFloatingNumberEmissionDefine;

/// Makes a floating number rise and grow, even while the game is paused. Then removes the number.
class FloatingNumberAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(FloatingNumberAffectorLeaf, TimelineAffectorLeaf)
public:
    void Construct() override;
    /// Starts the motion of the text. If the settings lack the curve for the height or for the size, removes the text
    /// at once.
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
