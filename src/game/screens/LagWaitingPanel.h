#pragma once

#include "framework/timers/CoroutineTask.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Blocks the screen during a request, and shows an animation when that takes long.
class LagWaitingPanel : public Widget {
    ZORVAN_CLASS(LagWaitingPanel, Widget)
public:
    void OnCreate() override;
    void Show();
    void Hide();

private:
    Ptr<Node> _effectLayout;
    float _displayLagTime = 1; ///< Seconds of game time until the animation is shown.
    CoroutineTask coroutineTask{*this};
};

} // namespace Zorvan::Game
