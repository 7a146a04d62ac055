/*
 * Drives the visual effects of roles: an animated effect, a hit flash, a floating number and a
 * rotator on a role's slot. The flash and the number leave their timing to a timeline. Construct
 * binds the callbacks for start, step and finish, Play restarts the timeline, and the callbacks
 * write to the materials or to the node. Curve and settings must be set before Play, because the
 * callbacks read them while the timeline runs.
 */
#include "game/ammo/FlipbookAffector.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "framework/animation/CurveSource.h"
#include "game/ammo/FlipbookProcedure.h"
#include "game/common/RuntimeConstant.h"
#include "game/effects/FloatingNumberEmission.h"
#include "game/roles/RoleSlot.h"
#include "tree/model/AnimatorLeaf.h"
#include "tree/spell/RotateAffector.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FlipbookPyroAffectorBranch);
ZORVAN_DESCRIBE(RoleSoltRotatorSourceBranch) { ZORVAN_REQUIRED(slot, rotator); }

void FlipbookAnimateAffectorLeaf::Play(FProbe* probe) {
    AnimateAffectorLeaf::Play(probe);
    AnimatorLeaf* animator = GetAnimator();
    if (!animator || !animator->GetPlayer()) return;
    animator->GetPlayer()->SetEnabled(true);
    animator->RefreshAll();
    // Finish leaves this parameter true. It is reset before "Appear" is replayed, or the effect
    // could go on to disappear at once.
    animator->Set("disappear", false);
    animator->Replay("Appear");
}

void FlipbookAnimateAffectorLeaf::Finish(FProbe* probe) {
    AnimateAffectorLeaf::Finish(probe);
    Animator* player = GetAnimator() ? GetAnimator()->GetPlayer() : nullptr;
    // The parameter is set only while the player's node is active in the hierarchy.
    if (player && player->GetNode().IsActiveInHierarchy()) GetAnimator()->Set("disappear", true);
}

void FlipbookFlashAffectorLeaf::Construct() {
    TimelineAffectorLeaf::Construct();
    timeline.onAnimationStart.Add({this, &FlipbookFlashAffectorLeaf::FlashStarted});
    timeline.onAnimation.Add({this, &FlipbookFlashAffectorLeaf::UpdateFlash});
    timeline.onAnimationFinish.Add({this, &FlipbookFlashAffectorLeaf::FlashStopped});
    timeline.updateMode = AnimationUpdateMode::Unscaled;
}

void FlipbookFlashAffectorLeaf::Init(FProbe* probe) {
    TimelineAffectorLeaf::Init(probe);
    // Writes the colour and a strength of 0 before the first Play, so that a tint left on the
    // materials does not show.
    FlashStarted();
}

void FlipbookFlashAffectorLeaf::FlashStarted() {
    constexpr ShaderId color = SpriteShaderId::flashColor;
    for (Renderer* primitive : flashPrimitiveList)
        if (primitive) primitive->GetMaterial().SetColor(color, flashColorValue);
    UpdateFlash(0);
}

void FlipbookFlashAffectorLeaf::Play(FProbe* probe) {
    TimelineAffectorLeaf::Play(probe);
    // Ends a run that is still in progress, so that a second hit starts the curve from its
    // beginning.
    timeline.Suspend();
    timeline.Play(*GetObject(), playRateValue);
}

void FlipbookFlashAffectorLeaf::Stop(FProbe* probe) {
    if (!IsPlaying()) return;
    TimelineAffectorLeaf::Stop(probe);
    // The timeline must be halted before FlashStopped. A later step would otherwise write a new
    // strength over the 0.
    timeline.Suspend();
    FlashStopped();
}

// Appends to the list and does not look for duplicates. Null entries do no harm, because the loops
// over the list skip them.
void FlipbookFlashAffectorLeaf::AddPrimitives(const std::vector<Ptr<Renderer>>& primitives) {
    flashPrimitiveList.insert(flashPrimitiveList.end(), primitives.begin(), primitives.end());
}

void FlipbookFlashAffectorLeaf::SetFlashCurve(CurveSource* value) {
    if (value) timeline.InitSourceCurve(*value);
}

void FlipbookFlashAffectorLeaf::UpdateFlash(float value) {
    constexpr ShaderId strength = SpriteShaderId::flashStrength;
    for (Renderer* primitive : flashPrimitiveList)
        if (primitive) primitive->GetMaterial().SetFloat(strength, flashStrengthValue * value);
}

void FlipbookFlashAffectorLeaf::FlashStopped() {
    Clear();
    // The last value of the curve need not be 0, so the tint is removed explicitly.
    UpdateFlash(0);
    timeline.TimelineStopped();
}

void FloatingNumberAffectorLeaf::Construct() {
    TimelineAffectorLeaf::Construct();
    timeline.onAnimationStart.Add({this, &FloatingNumberAffectorLeaf::FloatingStarted});
    timeline.onMultiAnimation.Add({this, &FloatingNumberAffectorLeaf::UpdateFloating});
    timeline.onAnimationFinish.Add({this, &FloatingNumberAffectorLeaf::FloatingStopped});
    timeline.updateMode = AnimationUpdateMode::Unscaled;
    node = &GetObject()->GetNode();
}

// Accepts settings only if their source has at least two curves, because UpdateFloating reads
// values[0] and values[1]. Otherwise emissionData becomes null and Play ends the number at once.
// The play rate is the inverse of the duration: 0.5 seconds gives a rate of 2.
void FloatingNumberAffectorLeaf::SetEmission(FFloatingNumberEmissionDefine* value) {
    CurveSource* curves = value ? value->_floatingCurve.Get() : nullptr;
    emissionData = curves && curves->GetLength() >= 2 ? value : nullptr;
    if (!emissionData) return;
    if (timeline.source != curves) timeline.InitSourceCurve(*curves);
    playRateValue = 1 / value->GetDuration();
}

void FloatingNumberAffectorLeaf::Play(FProbe* probe) {
    TimelineAffectorLeaf::Play(probe);
    timeline.Suspend();
    // Without settings the timeline does not start, so its finish callback would not come.
    // FloatingStopped is called directly to clear the branch. FloatingStarted relies on this
    // check, as it uses emissionData without a test.
    if (emissionData)
        timeline.Play(*GetObject(), playRateValue);
    else
        FloatingStopped();
}

// Keeps the start position, because each step is measured from it and not from the step before.
// The strengths are read once, so they stay the same during a run. The scale of 0 hides the number
// until the first step.
void FloatingNumberAffectorLeaf::FloatingStarted() {
    startPosition = node->GetPosition();
    node->SetLocalScale(Vec3(0));
    moveStrength = emissionData->GetMoveSpeed().Get();
    zoomStrength = emissionData->_zoomSpeed.Get();
}

// The first curve lifts the number and the second one sizes it. With a moveStrength of 40, a curve
// value of 0.5 puts the number 20 units above its start.
void FloatingNumberAffectorLeaf::UpdateFloating(const std::vector<float>& values) {
    node->SetPosition(startPosition + Vec3(0, values[0] * moveStrength, 0));
    node->SetLocalScale(Vec3(Vec2(values[1] * zoomStrength), 1));
}

void FloatingNumberAffectorLeaf::FloatingStopped() {
    timeline.TimelineStopped();
    GetBranch()->Clear();
}

void FlipbookPyroAffectorBranch::Edit() {
    Concrete::Edit();
    leaf->BindStopProcedure(NewOwned<FFlipbookProcedure>(leaf));
}

// Each lookup passes null on to the next one, so a missing owner, finder, slot or rotator ends in
// the single check below. The rotator is asked for its leaf only once the node is known. The leaf
// gets the node before it plays, so that it turns the slot from the start.
void RoleSoltRotatorSourceBranch::Attach(SkillLeaf* leaf, FProbe* probe) {
    Branch* owner = leaf ? leaf->GetBranch() : nullptr;
    const auto* finder = owner ? Cast<IRoleSlotFinder>(owner->GetRootLeaf()) : nullptr;
    Node* node = finder ? finder->GetSlotNode(slot.Get()) : nullptr;
    auto* affector = node && rotator ? rotator->GetSpell<RotateAffectorLeaf>(leaf, probe) : nullptr;
    if (!affector) return;
    affector->SetNode(node);
    affector->Play(probe);
}

} // namespace Zorvan::Game
