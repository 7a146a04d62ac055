#pragma once

#include "framework/timers/CoroutineTask.h"
#include "framework/widgets/Window.h"

namespace Zorvan {
class Button;
} // namespace Zorvan

namespace Zorvan::Game {

class AnimationEffect;

/// Shows the age rating, and opens a panel that explains it.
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

/// The player sees the cover first. It fades in, stays, fades out and loads the title. Its effect must begin disabled
/// and must not destroy itself.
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
    /// Seconds until the cover fades in, and seconds that it stays. The time during which the player reads about the
    /// age rating does not count.
    float _preLoadingDuration = 1, _showCoverDuration = 3;
    Ptr<CadpaButton> _cadpaButton;

    bool coverFading = false;
    Runtime::CoroutineTask fadeTask{*this};

    Routine Stay();
};

} // namespace Zorvan::Game
