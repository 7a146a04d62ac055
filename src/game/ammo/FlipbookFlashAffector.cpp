/*
 * Tints a list of renderers along a curve by writing a colour and a strength to their materials.
 * The timeline calls back at start, step and finish, and both a normal finish and an early Stop
 * end in FlashStopped. Renderers and curve should be set before Play.
 */
#include "game/ammo/FlipbookFlashAffector.h"

#include "engine/animation/Animator.h"
#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game {

void FlipbookFlashAffectorLeaf::Construct() {
    TimelineAffectorLeaf::Construct();
    timeline.onAnimationStart.Add({this, &FlipbookFlashAffectorLeaf::FlashStarted});
    timeline.onAnimation.Add({this, &FlipbookFlashAffectorLeaf::UpdateFlash});
    timeline.onAnimationFinish.Add({this, &FlipbookFlashAffectorLeaf::FlashStopped});
    timeline.updateMode = AnimationUpdateMode::Unscaled;
}

void FlipbookFlashAffectorLeaf::Init(FProbe* probe) {
    TimelineAffectorLeaf::Init(probe);
    // Sets the colour and clears any strength left on the materials before the first hit.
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
    // Ends a running flash first, so that the curve starts again from its beginning.
    timeline.Suspend();
    timeline.Play(*GetObject(), playRateValue);
}

void FlipbookFlashAffectorLeaf::Stop(FProbe* probe) {
    if (!IsPlaying()) return;
    TimelineAffectorLeaf::Stop(probe);
    // Halts the timeline before the tint is removed, so that no later step brings it back.
    timeline.Suspend();
    FlashStopped();
}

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
    // Needed because a curve may end above 0, and because Stop can interrupt it anywhere.
    UpdateFlash(0);
    timeline.TimelineStopped();
}

} // namespace Zorvan::Game
