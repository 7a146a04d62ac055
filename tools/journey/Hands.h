#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {
class Control;
class Node;
} // namespace Zorvan

namespace Zorvan::Game {

/// Works the screens as the mouse does: only what is shown, switched on and not covered can be pressed.
class Hands {
public:
    static std::vector<Control*> FindPressable();
    /// A route such as "Store/Cart/Yes" names the control's node, after any of those above it. Returns null while no
    /// such control can be pressed.
    static Control* FindPressable(std::string_view route);
    static bool IsAtEndOf(std::string_view route, const Node& node);
    /// Returns what lies between the player and the game in the middle of the screen, or null.
    static const Node* FindCover();
    /// Presses a control, and returns false when that is not possible now. No frame passes.
    static bool Press(const Control* control);
    static bool Press(std::string_view route) { return Press(FindPressable(route)); }
    /// Holds a button of the game, or lets go of it.
    static void HoldWhile(std::string_view button, bool isHeld);

private:
    static bool CanPress(const Control& control);
    static Vec2 GetMiddle(const Control& control);
};

} // namespace Zorvan::Game
