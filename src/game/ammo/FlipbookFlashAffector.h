#pragma once

#include <vector>

#include "framework/animation/Timeline.h"
#include "tree/spell/TimelineAffector.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game {

/// Makes a role flash when it is hit: tints the role's pictures for a short time, even while the game is paused. A
/// further hit starts the flash again.
class FlipbookFlashAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(FlipbookFlashAffectorLeaf, TimelineAffectorLeaf)
public:
    Color flashColorValue;
    float flashStrengthValue = 1;

    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    /// Removes the tint at once. Does nothing if there is no flash.
    void Stop(FProbe* probe) override;
    void AddPrimitive(Renderer* primitive) { flashPrimitiveList.push_back(primitive); }
    void AddPrimitives(const std::vector<Ptr<Renderer>>& primitives);

    void SetFlashCurve(CurveSource* value);

private:
    Timeline timeline;
    std::vector<Ptr<Renderer>> flashPrimitiveList;

    void FlashStarted();
    void UpdateFlash(float value);
    void FlashStopped();
};

} // namespace Zorvan::Game
