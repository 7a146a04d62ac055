#pragma once

#include <vector>

#include "engine/ui/Graphic.h"
#include "engine/ui/Pointer.h"

namespace Zorvan {

class Sprite;

/// What buttons, toggles, sliders and input fields have in common: they can be switched off, and their face shows
/// whether the mouse is over them or a finger holds them. One that is off still catches the finger, and does nothing.
class Control : public Component, public PressHandler, public HoverHandler {
    ZORVAN_CLASS(Control, Component)
public:
    /// The control's own switch.
    bool isInteractable = true;

    Control();

    /// Returns true if the control and all canvas groups around it are switched on.
    bool CanInteract() const;
    /// Returns true if a finger could work the control now: it is shown and on, and nothing lies over its middle.
    bool IsReachable() const;
    /// Returns the reachable controls that the function picks, in the order of drawing: the last one lies in front.
    static std::vector<Control*> FindReachable(bool (*isWanted)(const Control&));

    void OnPointerPress(const PointerEvent&) override { isPressed = true; }
    void OnPointerRelease(const PointerEvent&) override { isPressed = false; }
    void OnPointerEnter(const PointerEvent&) override { isHovered = true; }
    void OnPointerLeave(const PointerEvent&) override { isHovered = false; }
    void OnEnable() override { ShowState(1); }
    void OnDisable() override;
    void OnLateFrame() override;

private:
    /// How the face looks in a state: what it is multiplied with, and a sprite in place of its own.
    struct Look {
        Color color;
        Ptr<Sprite> sprite;
        static void Describe(RecordBuilder<Look>& record);
    };

    Ptr<Graphic> face; ///< Shows the state. If it is null, all graphics of the node do.
    Look normal, hovered{{1.2f, 1.17f, 1.1f, 1}, {}}, pressed{{0.8f, 0.76f, 0.72f, 1}, {}},
        disabled{{0.5f, 0.5f, 0.5f, 0.9f}, {}};
    bool isHovered = false, isPressed = false;
    Color shownColor;

    /// Goes a share of the way to the look of the present state.
    void ShowState(float share);
    void ShowLook(const Color& color, Sprite* sprite);
};

} // namespace Zorvan
