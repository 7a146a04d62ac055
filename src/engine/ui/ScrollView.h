#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Scrollbar.h"

namespace Zorvan {

/// What happens when content is dragged beyond its end: it moves on, springs back, or stops there.
enum class ScrollMovement { Unrestricted, Elastic, Clamped };

/// Scrolls its content inside a smaller rectangle, the viewport, by dragging, wheel or scrollbar. Content that is
/// smaller than the viewport is placed there according to the content's pivot. A ClipArea on the viewport hides what is
/// outside.
class ScrollView : public Component, public DragHandler, public WheelHandler {
    ZORVAN_CLASS(ScrollView, Component)
public:
    /// Raised whenever the scroll position has changed.
    Event<Vec2> onScrolled;
    /// The element that is scrolled, or null. It must be a direct child of the viewport.
    Ptr<UiRect> content;
    bool isHorizontal = true, isVertical = true;
    ScrollMovement movement = ScrollMovement::Elastic;
    /// The velocity of the content in units per second.
    Vec2 velocity = Vec2(0);

    ScrollView();

    /// Returns the rectangle in which the content is visible. This is the rectangle of this node unless the content
    /// file sets another one.
    UiRect& GetViewport() const { return viewport ? *viewport : *Get<UiRect>(); }

    /// Returns the scroll position: x goes from 0 (left end) to 1 (right end), and y from 0 (lower end) to 1 (upper
    /// end).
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
    /// Returns the movement that brings the content back inside its limits after it has moved by `moved`. Returns
    /// (0, 0) if it is still inside them.
    virtual Vec2 FindWayBack(Vec2 moved) const;
    void MoveContent(Vec2 way);
    /// Returns the rectangle of the content in local coordinates of its parent.
    Rect FindContentRect() const;

private:
    Ptr<UiRect> viewport;
    Ptr<Scrollbar> horizontalScrollbar, verticalScrollbar;
    /// If true, the vertical scrollbar is hidden while all of the content is visible.
    bool hidesIdleScrollbar = false;
    /// If the content was dragged too far, it springs back. This is the time in which it covers about two thirds of the
    /// way, in seconds.
    float elasticity = 0.1f;
    bool hasInertia = true; ///< If true, the content moves on after the player has released it.

    bool isDragged = false;
    /// `grip` is the position of the pointer when dragging began, and `contentAtGrip` that of the content.
    Vec2 grip = Vec2(0), contentAtGrip = Vec2(0);
    Vec2 positionBefore = Vec2(0), reported = Vec2(-1);

    void FollowHorizontalScrollbar(float value);
    void FollowVerticalScrollbar(float value);
    void Roll(float seconds);
    void Report();
};

} // namespace Zorvan
