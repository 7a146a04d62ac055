#pragma once

#include "engine/ui/ScrollView.h"

namespace Zorvan::Runtime {

using VirtualJoystickEvent = Event<Vec3>;

/// A stick on the screen that steers with a thumb. Its node also carries a ScrollCircle, which moves the knob and
/// stands before it.
class Joystick : public Component, public ClickHandler, public DragHandler {
    ZORVAN_CLASS(Joystick, Component)
public:
    void OnCreate() override;
    void OnPointerClick(const PointerEvent& event) override;
    void OnDragBegin(const PointerEvent& event) override { onDragBegin.Invoke(); }
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override { onDragEnd.Invoke(); }

    /// Tells where on the screen.
    /// Tells the direction, with length 1, and not how far the knob is out.
    VirtualJoystickEvent& GetOnDrag() { return onDrag; }
    Event<>& GetOnDragEnd() { return onDragEnd; }

private:
    /// The knob.
    Ptr<Node> stick;
    float stickMoveRadius = 0;
    VirtualJoystickEvent onClick, onDrag;
    Event<> onDragBegin, onDragEnd;
    Vec2 clickPosition = Vec2(0);
};

/// A scroll view whose content stays inside a circle.
class ScrollCircle : public ScrollView {
    ZORVAN_CLASS(ScrollCircle, ScrollView)
public:
    /// Half the width of its rectangle, unless it was given before the first frame.
    float GetRadius() const { return scrollRadius; }
    void SetRadius(float value) { scrollRadius = value; }

    void OnStart() override;
    void OnDrag(const PointerEvent& event) override;

private:
    float scrollRadius = 0;
};

} // namespace Zorvan::Runtime
