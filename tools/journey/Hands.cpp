/*
 * Finds controls in the scene and presses them with the pointer, as a player would. Everything
 * goes through CanPress, which is asked again right before a press, since a control found earlier
 * may have been covered or moved.
 */
#include "journey/Hands.h"

#include "engine/host/Driver.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Control.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"

namespace Zorvan::Game {

Vec2 Hands::GetMiddle(const Control& control) { return UiRect::Of(control.GetNode()).GetScreenRect().GetCenter(); }

bool Hands::CanPress(const Control& control) {
    if (!control.IsReachable()) return false;
    const Vec2 middle = GetMiddle(control);
    // Clamping leaves the point unchanged only if it lies within the window, edges included.
    return middle == glm::clamp(middle, Vec2(0), Vec2(Zorvan::Window::GetSize()));
}

std::vector<Control*> Hands::FindPressable() {
    std::vector<Control*> controls = Scenes::FindAll<Control>();
    std::erase_if(controls, [](const Control* control) { return !CanPress(*control); });
    return controls;
}

Control* Hands::FindPressable(std::string_view route) {
    // A control that matches but cannot be pressed is passed over, so a hidden one does not stand
    // in the way of another with the same name.
    for (Control* control : Scenes::FindAll<Control>())
        if (IsAtEndOf(route, control->GetNode()) && CanPress(*control)) return control;
    return nullptr;
}

// The last name must be the node's own; the others must appear above it in order, with gaps
// allowed. "Board/Password" also fits Board/Form/Password. The search goes on past an ancestor of
// the right name whose own parents do not fit.
bool Hands::IsAtEndOf(std::string_view route, const Node& node) {
    const std::size_t slash = route.rfind('/');
    if (slash == std::string_view::npos) return node.name == route;
    if (node.name != route.substr(slash + 1)) return false;
    for (const Node* above = node.GetParent(); above; above = above->GetParent())
        if (IsAtEndOf(route.substr(0, slash), *above)) return true;
    return false;
}

// Null means that nothing takes the pointer at the middle of the window.
const Node* Hands::FindCover() { return Pointer::FindTarget(Vec2(Zorvan::Window::GetSize()) / 2.0f); }

void Hands::HoldWhile(std::string_view button, bool isHeld) {
    if (isHeld)
        Driver::Hold(button);
    else
        Driver::Release(button);
}

bool Hands::Press(const Control* control) {
    if (!control || !CanPress(*control)) return false;
    // Taken once, so that press and release hit the same point even if the press moves the
    // control.
    const Vec2 middle = GetMiddle(*control);
    Pointer::Press(middle);
    Pointer::Release(middle);
    return true;
}

} // namespace Zorvan::Game
