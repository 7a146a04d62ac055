#pragma once

#include "framework/animation/Timeline.h"
#include "tree/model/AnimateAffector.h"
#include "tree/model/PyroAffector.h"
#include "tree/spell/TimelineAffector.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game {

/// Plays an effect whose animator begins with the state "Appear" and ends after the switch "disappear".
class FlipbookAnimateAffectorLeaf : public AnimateAffectorLeaf {
    ZORVAN_CLASS(FlipbookAnimateAffectorLeaf, AnimateAffectorLeaf)
public:
    void Play(FProbe* probe) override;
    void Finish(FProbe* probe) override;
};

/// Makes a role flash when it is hit. It tints the role's pictures along a curve, also while the game is paused. If it
/// plays again, the flash begins anew.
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

/// A particle system that tells others when it ends.
class FlipbookPyroAffectorBranch : public Concrete<PyroAffectorBranch, PyroAffectorLeaf> {
    ZORVAN_CLASS(FlipbookPyroAffectorBranch, Concrete<PyroAffectorBranch, PyroAffectorLeaf>)
public:
    void Edit() override;
};

} // namespace Zorvan::Game
