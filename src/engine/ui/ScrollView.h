#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Scrollbar.h"

namespace Zorvan {

/// What a scroll view does at the ends of its content: nothing, spring back, or stop.
enum class ScrollMovement { Unrestricted, Elastic, Clamped };

/// Moves something about inside a window, by finger, wheel or scrollbar. Content that is smaller than the window rests
/// where its pivot puts it. A ClipArea on the window cuts off what sticks out.
class ScrollView : public Component, public DragHandler, public WheelHandler {
    ZORVAN_CLASS(ScrollView, Component)
public:
    /// Raised whenever the scroll position has changed.
    Event<Vec2> onScrolled;
    /// What is moved, or null. It lies directly in the window.
    Ptr<UiRect> content;
    bool isHorizontal = true, isVertical = true;
    ScrollMovement movement = ScrollMovement::Elastic;
    /// The speed of the content in units a second.
    Vec2 velocity = Vec2(0);

    ScrollView();

    /// Returns the window: the rectangle of this node unless another one was set.
    UiRect& GetViewport() const { return viewport ? *viewport : *Get<UiRect>(); }

    /// Returns which part is seen: x from 0 at the left to 1 at the right, y from 0 at the bottom to 1 at the top.
    Vec2 GetScrollPosition() const;
    void SetScrollPosition(Vec2 value);

    void OnDragReady(const PointerEvent& event) override;
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;
    void OnCreate() override;
    void OnDisable() override;
    void OnLateFrame() override;

protected:
    bool IsDragged() const { return isDragged; }
    /// Returns the way back to where the content may rest, after it has moved by some more.
    virtual Vec2 FindWayBack(Vec2 moved) const;
    void MoveContent(Vec2 way);
    /// Returns the rectangle of the content as its parent sees it.
    Rect FindContentRect() const;

private:
    Ptr<UiRect> viewport;
    Ptr<Scrollbar> horizontalScrollbar, verticalScrollbar;
    /// The vertical scrollbar is seen only while there is something to scroll to.
    bool hidesIdleScrollbar = false;
    float elasticity = 0.1f; ///< The seconds in which the way back shrinks to about a third.
    bool hasInertia = true;  ///< Lets the content roll on when the finger lets go.

    bool isDragged = false;
    /// Where the finger took hold, and where the content was then.
    Vec2 grip = Vec2(0), contentAtGrip = Vec2(0);
    Vec2 positionBefore = Vec2(0), reported = Vec2(-1);

    void FollowHorizontalScrollbar(float value);
    void FollowVerticalScrollbar(float value);
    void Roll(float seconds);
    void Report();
};

} // namespace Zorvan
