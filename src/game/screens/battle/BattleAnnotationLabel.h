#pragma once

#include <string>

#include "framework/texts/CultureText.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

class AnimatorLeaf;
class FlipbookAnimateAffectorLeaf;

/// The speeds of a label's three clips. 0 means the normal speed of the clip.
struct FFlipbookCanvasArgumentData {
    float appearSpeed = 0, idleSpeed = 0, fadeSpeed = 0;

    static void Describe(RecordBuilder<FFlipbookCanvasArgumentData>& record);
};

/// Shows a message on the screen, which fades in and out. The owner must activate the label before it calls Play.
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
    /// The seconds of real time until the message fades out. If 0, it stays until Finish is called.
    float duration = 0;
    AnimatorLeaf* animatorLeaf;
    FlipbookAnimateAffectorLeaf* animateAffectorLeaf;
    float durationValue = 0;
};

} // namespace Zorvan::Game
