#pragma once

#include "framework/timers/CoroutineTask.h"
#include "framework/widgets/Window.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class AnimationEffect;

/// The badge with the age rating, and the panel that explains it.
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

/// The first thing that the player sees: it fades in, stays, fades out and loads the title. Its effect must begin
/// disabled and must not destroy itself.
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
    /// Seconds before it fades in, and that it stays while the age rating is not being read.
    float _preLoadingDuration = 1, _showCoverDuration = 3;
    Ptr<CadpaButton> _cadpaButton;

    bool coverFading = false;
    Runtime::CoroutineTask fadeTask{*this};

    Routine Stay();
};

} // namespace Zorvan::Game
