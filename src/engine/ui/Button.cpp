#include "engine/ui/Button.h"

#include "engine/core/Describe.h"
#include "engine/ui/Canvas.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Button) {
    ZORVAN_OPTIONAL(onClick);
    type.Field("back", &Button::isBack);
    ZORVAN_METHODS(Click);
}

void Button::Click() {
    if (CanInteract()) onClick.Invoke();
}

Button* Button::FindBack() {
    Button* front = nullptr;
    auto look = [&](Button& button) {
        Node& node = button.GetNode();
        if (!button.isBack || !button.IsEnabled() || !button.CanInteract()) return false;
        const Node* target = Pointer::FindTarget(UiRect::Of(node).GetScreenRect().GetCenter());
        if (target && target->GetAbove<Button>() == &button) front = &button;
        return false;
    };
    // In the order of drawing, so that the last one found lies in front. The list is copied since FindTarget renews it.
    for (const Canvas* canvas : std::vector(Canvas::GetActive())) canvas->GetNode().FindBelow<Button>(look, false);
    return front;
}

} // namespace Zorvan
