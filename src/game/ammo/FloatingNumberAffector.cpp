/*
 * Moves and scales a node with two curves on a timeline that runs in unscaled time. SetEmission
 * must come before Play, because it chooses the curves and the rate. The timeline's callbacks then
 * store the start position, apply each sample and clear the branch at the end.
 */
#include "game/ammo/FloatingNumberAffector.h"

#include "engine/animation/AnimationPlayer.h"
#include "framework/animation/CurveSource.h"
#include "game/effects/FloatingNumberEmission.h"

namespace Zorvan::Game {

void FloatingNumberAffectorLeaf::Construct() {
    TimelineAffectorLeaf::Construct();
    timeline.onAnimationStart.Add({this, &FloatingNumberAffectorLeaf::FloatingStarted});
    timeline.onMultiAnimation.Add({this, &FloatingNumberAffectorLeaf::UpdateFloating});
    timeline.onAnimationFinish.Add({this, &FloatingNumberAffectorLeaf::FloatingStopped});
    timeline.updateMode = AnimationUpdateMode::Unscaled;
    node = &GetObject()->GetNode();
}

void FloatingNumberAffectorLeaf::SetEmission(FFloatingNumberEmissionDefine* value) {
    CurveSource* curves = value ? value->_floatingCurve.Get() : nullptr;
    // UpdateFloating reads values[0] and values[1], so a source with fewer than two curves counts
    // as no emission, and Play then ends at once.
    emissionData = curves && curves->GetLength() >= 2 ? value : nullptr;
    if (!emissionData) return;
    if (timeline.source != curves) timeline.InitSourceCurve(*curves);
    playRateValue = 1 / value->duration;
}

void FloatingNumberAffectorLeaf::Play(FProbe* probe) {
    TimelineAffectorLeaf::Play(probe);
    timeline.Suspend();
    if (emissionData)
        timeline.Play(*GetObject(), playRateValue);
    else
        FloatingStopped();
}

void FloatingNumberAffectorLeaf::FloatingStarted() {
    startPosition = node->GetPosition();
    // Hides the number until the first sample sets its size.
    node->SetLocalScale(Vec3(0));
    moveStrength = emissionData->_moveSpeed.Get();
    zoomStrength = emissionData->_zoomSpeed.Get();
}

void FloatingNumberAffectorLeaf::UpdateFloating(const std::vector<float>& values) {
    // The offset counts from the start position, so samples do not add up: a value of 0.5 with a
    // strength of 2 puts the number 1 unit above its start.
    node->SetPosition(startPosition + Vec3(0, values[0] * moveStrength, 0));
    node->SetLocalScale(Vec3(Vec2(values[1] * zoomStrength), 1));
}

void FloatingNumberAffectorLeaf::FloatingStopped() {
    timeline.TimelineStopped();
    GetBranch()->Clear();
}

} // namespace Zorvan::Game
