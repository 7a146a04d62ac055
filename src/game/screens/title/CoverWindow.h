#pragma once

#include "framework/timers/CoroutineTask.h"
#include "framework/widgets/Window.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class AnimationEffect;

/// The button that shows the age rating. It opens a panel that explains the rating.
class CadpaButton : public Runtime::Widget {
    ZORVAN_CLASS(CadpaButton, Runtime::Widget)
public:
    void OnCreate() override;
    void OpenCadpaWindow();
    void CloseCadpaWindow();
    bool IsShowingCapda() const;

private:
    Ptr<Button> _button, _closeButton;
    Ptr<Node> _cadpaWindow;
};

/// The first window of the game. It fades in, stays for a while, fades out and loads the title. In content,
/// _preLoadingEffect must be disabled at first, and must not destroy itself.
class CoverWindow : public Runtime::Window {
    ZORVAN_CLASS(CoverWindow, Runtime::Window)
public:
    void OnCreate() override;
    void OnStart() override;

    void StartPreLoading();
    void FinishPreLoading();
    void StartCoverFading();
    void FinishCoverFading();

private:
    Ptr<AnimationEffect> _preLoadingEffect;
    /// In seconds. The cover fades in after _preLoadingDuration. Then it stays for _showCoverDuration, not counting the
    /// time while the explanation of the age rating is open.
    float _preLoadingDuration = 1, _showCoverDuration = 3;
    Ptr<CadpaButton> _cadpaButton;

    bool coverFading = false;
    Runtime::CoroutineTask fadeTask{*this};

    Routine Stay();
};

} // namespace Zorvan::Game
