#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class AnimatorLeaf;
class FlipbookAnimateAffectorLeaf;

/// Sets how fast the three clips of a label play. With 0 a clip keeps its own speed.
struct FFlipbookCanvasArgumentData {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;

    static void Describe(RecordBuilder<FFlipbookCanvasArgumentData>& record);
};

/// Shows a message across the screen, which appears, stays and fades. The owner activates the label before it plays.
class BattleAnnotationLabel : public Widget {
    ZORVAN_CLASS(BattleAnnotationLabel, Widget)
public:
    BattleAnnotationLabel();

    void Construct() override;
    void Play(FProbe* probe = nullptr);
    void PlayMessage(const std::string& message, FProbe* probe = nullptr);
    void PlayMessage(const std::string& message, float duration, FProbe* probe);
    void Finish(FProbe* probe = nullptr);

private:
    Ptr<AnyLabel> messageLabel;
    CultureText messageText;
    Ptr<Animator> animatorComponent;
    FFlipbookCanvasArgumentData effectArgument;
    float duration = 0; ///< Seconds of real time until it fades, or 0 to stay until Finish.
    AnimatorLeaf* animatorLeaf;
    FlipbookAnimateAffectorLeaf* animateAffectorLeaf;
    float durationValue = 0;
};

} // namespace Zorvan::Game
