#pragma once

#include "framework/timers/CoroutineTask.h"
#include "game/screens/Screens.h"

namespace Zorvan::Game {

/// Blocks all input during a request. If the request takes long, also shows an animation.
class LagWaitingPanel : public Widget {
    ZORVAN_CLASS(LagWaitingPanel, Widget)
public:
    void OnCreate() override;
    void Show();
    void Hide();

private:
    Ptr<Node> _effectLayout;
    float _displayLagTime = 1; ///< The time until the animation is shown, in seconds of game time.
    CoroutineTask coroutineTask{*this};
};

} // namespace Zorvan::Game
