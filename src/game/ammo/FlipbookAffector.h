#pragma once

#include "framework/animation/Timeline.h"
#include "tree/model/AnimateAffector.h"
#include "tree/model/PyroAffector.h"

namespace Zorvan {
class Renderer;
}

namespace Zorvan::Game {

class FFloatingNumberEmissionDefine;
class RoleSlotAsset;
class RotateAffectorSourceBranch;

/// Something that comes with the state "Appear" and goes with the switch "disappear".
class FlipbookAnimateAffectorLeaf : public AnimateAffectorLeaf {
    ZORVAN_CLASS(FlipbookAnimateAffectorLeaf, AnimateAffectorLeaf)
public:
    void Play(FProbe* probe) override;
    void Finish(FProbe* probe) override;
};

/// Tints the pictures of a role that is hit, along a curve and in real time. Playing it again begins anew.
class FlipbookFlashAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(FlipbookFlashAffectorLeaf, TimelineAffectorLeaf)
public:
    void Construct() override;
    void Init(FProbe* probe = nullptr) override;
    void Play(FProbe* probe) override;
    /// Takes the tint away at once; nothing happens while it does not play.
    void Stop(FProbe* probe) override;
    void AddPrimitive(Renderer* primitive) { flashPrimitiveList.push_back(primitive); }
    void AddPrimitives(const std::vector<Ptr<Renderer>>& primitives);

    CurveSource* GetFlashCurve() const { return timeline.source; }
    void SetFlashCurve(CurveSource* value);
    Color flashColorValue;
    float flashStrengthValue = 1;

private:
    Timeline timeline;
    std::vector<Ptr<Renderer>> flashPrimitiveList;

    void FlashStarted();
    void UpdateFlash(float value);
    void FlashStopped();
};

/// Lets a floating number rise and grow, in real time, and ends it afterwards.
class FloatingNumberAffectorLeaf : public TimelineAffectorLeaf {
    ZORVAN_CLASS(FloatingNumberAffectorLeaf, TimelineAffectorLeaf)
public:
    void Construct() override;
    /// Without an emission that has its two curves the number ends at once.
    void Play(FProbe* probe) override;

    CurveSource* GetFloatingCurve() const { return timeline.source; }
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

/// A particle system whose end others can listen to.
class FlipbookPyroAffectorBranch : public Concrete<PyroAffectorBranch, PyroAffectorLeaf> {
    ZORVAN_CLASS(FlipbookPyroAffectorBranch, Concrete<PyroAffectorBranch, PyroAffectorLeaf>)
public:
    void Edit() override;
};

/// An affix that keeps a slot of its role, or of its gadget, turning. Without such a slot it does nothing.
class RoleSoltRotatorSourceBranch : public AffixSourceBranch {
    ZORVAN_CLASS(RoleSoltRotatorSourceBranch, AffixSourceBranch)
public:
    void Attach(SkillLeaf* leaf, FProbe* probe) override;

private:
    Ptr<RoleSlotAsset> slot;
    Ptr<RotateAffectorSourceBranch> rotator;
};

} // namespace Zorvan::Game
