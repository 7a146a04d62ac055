#pragma once

#include <vector>

#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"

namespace Zorvan {

class Sprite;

/// The base of buttons, toggles, sliders and input fields. A control can be disabled, and its look shows whether it is
/// hovered, pressed or disabled. A disabled control still blocks clicks on what is behind it.
class Control : public Component, public PressHandler, public HoverHandler {
    ZORVAN_CLASS(Control, Component)
public:
    /// If false, the control is disabled.
    bool isInteractable = true;

    Control();

    /// Returns true if isInteractable is true for the control and for all enabled canvas groups that contain it.
    bool CanInteract() const;
    /// Returns true if the player could click the control now: it is visible and not disabled, and nothing covers its
    /// center.
    bool IsReachable() const;
    /// Returns all controls that the player could click now and for which `isWanted` returns true, sorted from back to
    /// front.
    static std::vector<Control*> FindReachable(bool (*isWanted)(const Control&));

    void OnPointerPress(const PointerEvent&) override { isPressed = true; }
    void OnPointerRelease(const PointerEvent&) override { isPressed = false; }
    void OnPointerEnter(const PointerEvent&) override { isHovered = true; }
    void OnPointerLeave(const PointerEvent&) override { isHovered = false; }
    void OnEnable() override { ShowState(1); }
    void OnDisable() override;
    void OnLateFrame() override;

private:
    /// The look of a control in one state. The control's graphics are multiplied by `color`. If `sprite` is not null,
    /// the images show it instead of their own sprites.
    struct Look {
        Color color;
        Ptr<Sprite> sprite;
        static void Describe(RecordBuilder<Look>& record);
    };

    Ptr<Graphic> face; ///< The graphic that shows the state. If null, all graphics of the node show it.
    Look normal, hovered{{1.2f, 1.17f, 1.1f, 1}, {}}, pressed{{0.8f, 0.76f, 0.72f, 1}, {}},
        disabled{{0.5f, 0.5f, 0.5f, 0.9f}, {}};
    bool isHovered = false, isPressed = false;
    Color shownColor;

    /// Shows the look for the present state. `share` is how far the shown color moves towards the color of that look:
    /// 0.5 is half of the way, and 1 all of it.
    void ShowState(float share);
    void ShowLook(const Color& color, Sprite* sprite);
};

} // namespace Zorvan
