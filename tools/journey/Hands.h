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
    /// By the name of its node, or the end of its path; none while no such control can be pressed.
    static Control* FindPressable(std::string_view name);
    /// False when it cannot be pressed now. No frame passes.
    static bool Press(const Control* control);
    static bool Press(std::string_view name) { return Press(FindPressable(name)); }

private:
    static bool CanPress(const Control& control);
    static Vec2 GetMiddle(const Control& control);
};

} // namespace Zorvan::Game
