#pragma once

#include "engine/ui/ScrollView.h"

namespace Zorvan::Runtime {

/// An event that gets a point of the screen or a direction.
using VirtualJoystickEvent = Event<Vec3>;

/// A stick on the screen that steers with a thumb. Its node also carries a ScrollCircle, which moves the knob and
/// stands before it.
class Joystick : public Component, public ClickHandler, public DragHandler {
    ZORVAN_CLASS(Joystick, Component)
public:
    VirtualJoystickEvent onClick; ///< Gets the point of the screen that was clicked.
    VirtualJoystickEvent onDrag;  ///< Gets the direction of the knob, with length 1.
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
