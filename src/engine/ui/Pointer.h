#pragma once

#include <optional>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace Zorvan {

class Node;

/// What a finger, or the mouse, has done. Positions are pixels of the screen from the lower left.
struct PointerEvent {
    /// Which finger; the mouse is 0.
    int pointer = 0;
    Vec2 position = Vec2(0);
    /// The way since the last event of this pointer, and where it was pressed.
    Vec2 delta = Vec2(0), pressPosition = Vec2(0);
    /// The topmost element under the pointer now, and the one that got the press.
    Ptr<Node> target, pressed;
    /// Notches of the mouse wheel, up is positive.
    float wheel = 0;
};

// A component hears of a pointer by deriving from one or more of these, after Component. The topmost element under the
// pointer decides: the event goes to its node, or to the nearest node above it that has a fitting component, and there
// to every such component in their order.

/// Told when it is pressed, and when that finger is lifted again, wherever it is by then. When the finger begins to
/// drag something around it, such as the list it stands in, that counts as lifting.
class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void OnPointerPress(const PointerEvent&) {}
    virtual void OnPointerRelease(const PointerEvent&) {}
};

/// Told when a finger was pressed and lifted on it, and has not dragged something around it meanwhile.
class ClickHandler {
public:
    virtual ~ClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent&) = 0;
};

/// Told when a finger that was pressed on it moves along, until it is lifted, wherever it goes.
class DragHandler {
public:
    virtual ~DragHandler() = default;
    /// A finger was pressed and may come to drag it.
    virtual void OnDragReady(const PointerEvent&) {}
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
};

/// Told when the mouse comes over it or something inside it, and when it leaves.
class HoverHandler {
public:
    virtual ~HoverHandler() = default;
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerLeave(const PointerEvent&) {}
};

/// Told when the mouse wheel turns over it.
class WheelHandler {
public:
    virtual ~WheelHandler() = default;
    virtual void OnWheel(const PointerEvent&) = 0;
};

/// Takes the input of fingers and mouse and brings it to the components it is meant for. Whoever drives the game calls
/// these in the input moment of a frame.
class Pointer {
public:
    /// A press that comes with its time, in seconds of any clock, can be the second of a double click. That one counts
    /// only on the control that took the first, so it never hits a button that has just opened under the pointer.
    static void Press(Vec2 position, int pointer = 0, std::optional<double> time = {});
    static void Move(Vec2 position, int pointer = 0);
    static void Release(Vec2 position, int pointer = 0);
    /// Releases everything without a click, as when the window loses the focus.
    static void ReleaseAll();
    static void Wheel(Vec2 position, float notches);

    /// Returns the topmost element at a point of the screen that catches pointers, or null where the game lies open.
    static Node* FindTarget(Vec2 position);
    /// Returns the element that keeps a click at this point from the game, or null.
    static Node* FindClickCatcher(Vec2 position);
    /// Returns true if a pointer is pressed on an element.
    static bool IsHeld(int pointer = 0);

    /// Looks again what the mouse is over, after elements have moved; the canvases call it in every frame.
    static void FollowElements();

    /// A finger drags once it has moved this many pixels.
    static constexpr float DragThreshold = 8;
    /// Two presses within so many seconds and pixels are a double click.
    static constexpr float DoubleClickSeconds = 0.5f, DoubleClickPixels = 6;
};

} // namespace Zorvan
