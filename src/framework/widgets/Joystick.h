#pragma once

#include "engine/ui/ScrollView.h"

namespace Zorvan::Runtime {

/// An event whose argument is a position on the screen or a direction.
using VirtualJoystickEvent = Event<Vec3>;

/// A joystick on the screen for touch input. Its node must also have a ScrollCircle, which moves the knob and must come
/// before this component.
class Joystick : public Component, public ClickHandler, public DragHandler {
    ZORVAN_CLASS(Joystick, Component)
public:
    VirtualJoystickEvent onClick; ///< The argument is the position of the click on the screen.
    VirtualJoystickEvent onDrag;  ///< The argument is the direction of the knob, with length 1.
    Event<> onDragBegin, onDragEnd;

    void OnCreate() override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnDragBegin(const PointerEvent& event) override { onDragBegin.Invoke(); }
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override { onDragEnd.Invoke(); }

private:
    Ptr<Node> stick; ///< The knob.
    float stickMoveRadius = 0;
    Vec2 clickPosition = Vec2(0);
};

} // namespace Zorvan::Runtime
