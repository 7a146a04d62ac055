#include "journey/Hands.h"

#include "engine/scene/Scenes.h"
#include "engine/ui/Control.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/UiRect.h"

namespace Zorvan::Game {

Vec2 Hands::GetMiddle(const Control& control) { return UiRect::Of(control.GetNode()).GetScreenRect().GetCenter(); }

bool Hands::CanPress(const Control& control) {
    if (!control.IsActiveAndEnabled() || !control.CanInteract()) return false;
    const Node* target = Pointer::FindTarget(GetMiddle(control));
    return target && target->GetAbove<Control>() == &control;
}

std::vector<Control*> Hands::FindPressable() {
    std::vector<Control*> controls = Scenes::FindAll<Control>();
    std::erase_if(controls, [](const Control* control) { return !CanPress(*control); });
    return controls;
}

Control* Hands::FindPressable(std::string_view name) {
    const std::string end = "/" + std::string(name);
    for (Control* control : Scenes::FindAll<Control>())
        if (control->GetNode().GetPath().ends_with(end) && CanPress(*control)) return control;
    return nullptr;
}

bool Hands::Press(const Control* control) {
    if (!control || !CanPress(*control)) return false;
    const Vec2 middle = GetMiddle(*control);
    Pointer::Press(middle);
    Pointer::Release(middle);
    return true;
}

} // namespace Zorvan::Game
