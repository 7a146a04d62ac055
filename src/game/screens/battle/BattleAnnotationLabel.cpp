/*
 * Plays a text message through an effect leaf that drives the label's animator. Construct has to
 * run first, because it connects the two leaves to the animator and copies the text and the
 * duration from the content. Both PlayMessage functions end in Play, which starts the effect and,
 * if there is a duration, a timer that calls Finish.
 */
#include "game/screens/battle/BattleAnnotationLabel.h"

#include "engine/animation/Animator.h"
#include "engine/core/Describe.h"
#include "engine/ui/AnyLabel.h"
#include "framework/timers/ComponentExtension.h"
#include "game/ammo/FlipbookAnimateAffector.h"
#include "tree/model/AnimatorLeaf.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FFlipbookCanvasArgumentData, appearSpeed, idleSpeed, fadeSpeed);
ZORVAN_DESCRIBE(BattleAnnotationLabel) {
    ZORVAN_REQUIRED(messageLabel, animatorComponent);
    ZORVAN_OPTIONAL(messageText, effectArgument, duration);
}

BattleAnnotationLabel::BattleAnnotationLabel()
    : animatorLeaf(New<AnimatorLeaf>()), animateAffectorLeaf(New<FlipbookAnimateAffectorLeaf>()) {}

void BattleAnnotationLabel::Construct() {
    Widget::Construct();
    animatorLeaf->playerObject = animatorComponent;
    // Speeds up to 0.01 are not assigned. For example, 2, 0 and 0 assign only appearSpeed.
    for (const auto& [name, speed] : {std::pair("appearSpeed", effectArgument.appearSpeed),
                                      {"idleSpeed", effectArgument.idleSpeed},
                                      {"fadeSpeed", effectArgument.fadeSpeed}})
        if (speed > 0.01f) animatorLeaf->Assign(name, speed);
    animateAffectorLeaf->BindExecutor(animatorLeaf, nullptr);
    animateAffectorLeaf->Construct();
    if (messageText.IsValid()) messageLabel->SetText(messageText.GetText());
    animatorComponent->SetEnabled(false);
    durationValue = duration;
}

void BattleAnnotationLabel::Play(FProbe* probe) {
    animateAffectorLeaf->Play(probe);
    if (durationValue <= 0.01f) return;
    // The lambda keeps a Ref to the probe, because it runs after Play has returned.
    ComponentExtension::Invoke(
        *this, [this, kept = Ref(probe)] { Finish(kept); }, durationValue, true);
}

void BattleAnnotationLabel::PlayMessage(const std::string& message, FProbe* probe) {
    messageLabel->SetText(message);
    Play(probe);
}

// The duration also applies to later calls that pass none.
void BattleAnnotationLabel::PlayMessage(const std::string& message, float duration, FProbe* probe) {
    durationValue = duration;
    PlayMessage(message, probe);
}

void BattleAnnotationLabel::Finish(FProbe* probe) { animateAffectorLeaf->Finish(probe); }

} // namespace Zorvan::Game
