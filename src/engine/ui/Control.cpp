#include "engine/ui/Control.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Control) {
    type.Field("interactable", &Control::isInteractable);
    ZORVAN_OPTIONAL(face, normal, hovered, pressed, disabled);
}

ZORVAN_RECORD(Control::Look, color, sprite);

Control::Control() { UiRect::Of(GetNode()); }

bool Control::CanInteract() const { return isInteractable && CanvasGroup::AllowsInteraction(GetNode()); }

bool Control::IsReachable() const {
    if (!IsActiveAndEnabled() || !CanInteract()) return false;
    const Node* target = Pointer::FindTarget(UiRect::Of(GetNode()).GetScreenRect().GetCenter());
    return target && target->GetAbove<Control>() == this;
}

std::vector<Control*> Control::FindReachable(bool (*isWanted)(const Control&)) {
    std::vector<Control*> found;
    // The list of canvases is copied, because IsReachable changes the original.
    for (const Canvas* canvas : std::vector(Canvas::GetActive()))
        for (Control* control : canvas->GetNode().GetAllBelow<Control>(false))
            if (isWanted(*control) && control->GetNode().GetAbove<Canvas>() == canvas && control->IsReachable())
                found.push_back(control);
    return found;
}

void Control::OnDisable() {
    isPressed = false;
    if (!IsEnabled()) isHovered = false; // if only the node is inactive, OnPointerLeave will be called
    ShowState(1);
}

void Control::OnLateFrame() { ShowState(std::min(Time::GetUnscaledDelta() / 0.05f, 1.0f)); }

void Control::ShowState(float share) {
    // A control does not look disabled if only a canvas group disables it. Otherwise all controls of a window would
    // change their look while the window opens or closes.
    const Look& look = !isInteractable ? disabled : isPressed ? pressed : isHovered ? hovered : normal;
    shownColor = Lerp(shownColor, look.color, share);
    ShowLook(shownColor, look.sprite);
}

void Control::ShowLook(const Color& color, Sprite* sprite) {
    for (Component* component : face ? face->GetNode().GetComponents() : GetNode().GetComponents()) {
        auto* graphic = component->As<Graphic>();
        if (!graphic || (face && graphic != face)) continue;
        graphic->tint = color;
        if (auto* image = graphic->As<Image>()) image->SetCover(sprite);
    }
}

} // namespace Zorvan
