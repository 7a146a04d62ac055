/*
 * Turns a press of the interact key into a click on the Button of the same node.
 */
#include "earlier/screens/menus/InteractKey.h"

#include "engine/core/Describe.h"
#include "engine/input/Input.h"
#include "engine/ui/Button.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(InteractKey);

void InteractKey::OnFrame() {
    if (!Input::WentDown(RuntimeConstant::Input::interactive)) return;
    Button* button = GetNode().Get<Button>();
    // A press is dropped, not kept for later, if one of these checks fails.
    if (button && !GetNode().IsDoomed() && button->IsReachable()) button->Click();
}

} // namespace Zorvan::Game::Earlier
