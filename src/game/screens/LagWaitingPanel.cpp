/*
 * Show activates the node before it starts the delayed task that reveals _effectLayout.
 */
#include "game/screens/LagWaitingPanel.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(LagWaitingPanel, _effectLayout, _displayLagTime);

void LagWaitingPanel::OnCreate() { Widgets::Hide(_effectLayout); }

void LagWaitingPanel::Show() {
    GetNode().SetActive(true);
    // A second Show without Hide must start without the animation again.
    Widgets::Hide(_effectLayout);
    coroutineTask.Invoke([this] { Widgets::SetShown(_effectLayout, true); }, _displayLagTime);
}

void LagWaitingPanel::Hide() { Widgets::Hide(this, _effectLayout); }

} // namespace Zorvan::Game
