#pragma once

#include <optional>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace Zorvan {

class Node;

/// An event of a pointer, which is the mouse or a finger. Positions are in pixels from the lower left corner of the
/// screen.
struct PointerEvent {
    /// The number of the pointer. The mouse is 0, and fingers start at 1.
    int pointer = 0;
    Vec2 position = Vec2(0);
    /// `delta` is the movement since the last event of this pointer. `pressPosition` is where the pointer was pressed.
    Vec2 delta = Vec2(0), pressPosition = Vec2(0);
    /// `target` is the topmost element under the pointer. `pressed` is the element on which the pointer was pressed.
    /// Each can be null.
    Ptr<Node> target, pressed;
    /// How far the mouse wheel was turned, in notches. Up is positive.
    float wheel = 0;
};

// To receive events of pointers, a component derives from Component and from one or more of the following classes. An
// event goes to the topmost element under the pointer. If no component of that node handles the event, it goes to the
// nearest ancestor with such a component. All components of one node that handle the event are called, in component
// order.

/// The base class of components that react when a pointer is pressed on their element, and when this pointer is
/// released anywhere on the screen. If the pointer begins to drag another node, such as the list around the element,
/// this counts as the release.
class PressHandler {
public:
    virtual ~PressHandler() = default;
    virtual void OnPointerPress(const PointerEvent&) {}
    virtual void OnPointerRelease(const PointerEvent&) {}
};

/// Handles clicks. A click is a press and a release on the same element. If the pointer has dragged another node in
/// between, such as the list around the element, there is no click.
class ClickHandler {
public:
    virtual ~ClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent&) = 0;
};

/// The base class of components that react when a pointer drags their element.
class DragHandler {
public:
    virtual ~DragHandler() = default;
    /// Called when a pointer was pressed on the element, even if the pointer does not drag it afterwards.
    virtual void OnDragReady(const PointerEvent&) {}
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) {}
    virtual void OnDragEnd(const PointerEvent&) {}
};

/// Handles the mouse entering and leaving the element, including its children.
class HoverHandler {
public:
    virtual ~HoverHandler() = default;
    virtual void OnPointerEnter(const PointerEvent&) {}
    virtual void OnPointerLeave(const PointerEvent&) {}
};

/// The base class of components that react when the mouse wheel is turned over their element.
class WheelHandler {
public:
    virtual ~WheelHandler() = default;
    virtual void OnWheel(const PointerEvent&) = 0;
};

/// Passes the input of mouse and fingers to the components that handle it. The code that owns the window calls these
/// functions.
class Pointer {
public:
    /// Handles a press. `time` is the time of the press in seconds, measured by any clock. If it is given, the second
    /// press of a double click is ignored when it hits another control than the first. A double click then never hits a
    /// button that has just appeared.
    static void Press(Vec2 position, int pointer = 0, std::optional<double> time = {});
    static void Move(Vec2 position, int pointer = 0);
    static void Release(Vec2 position, int pointer = 0);
    /// Releases all pointers without a click. Used when the window loses the keyboard focus.
    static void ReleaseAll();
    static void Wheel(Vec2 position, float notches);

    /// Returns the topmost element at a position on the screen that blocks clicks, or null if there is none.
    static Node* FindTarget(Vec2 position);
    /// Returns the same as FindTarget, or null if a ClickThrough lets the click pass to the game.
    static Node* FindClickCatcher(Vec2 position);
    /// Returns true while the pointer is pressed on an element.
    static bool IsHeld(int pointer = 0);

    /// Finds the elements under the mouse again, because they may have moved. Called in each frame.
    static void FollowElements();

    /// A pressed pointer begins to drag after it has moved this many pixels.
    static constexpr float DragThreshold = 8;
    /// Two presses are a double click if they are at most this many seconds and pixels apart.
    static constexpr float DoubleClickSeconds = 0.5f, DoubleClickPixels = 6;
};

} // namespace Zorvan
