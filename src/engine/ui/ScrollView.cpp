/*
 * Scrolls by changing the anchored position of the content. OnDrag places the content under the
 * pointer while OnLateFrame measures its speed, and after the release Roll uses that speed up or
 * springs back. FindWayBack decides where the limits are. It is virtual, so a subclass that
 * overrides it also changes where dragged and rolling content comes to rest. These movements go
 * through MoveContent, which ends in Report to update the scrollbars and raise onScrolled.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "engine/ui/Layout.h"

namespace Zorvan {

ZORVAN_DESCRIBE(ScrollView) {
    ZORVAN_OPTIONAL(onScrolled, content, viewport, horizontalScrollbar, verticalScrollbar, hidesIdleScrollbar);
    type.Field("horizontal", &ScrollView::isHorizontal);
    type.Field("vertical", &ScrollView::isVertical);
    ZORVAN_OPTIONAL(movement, elasticity);
    type.Field("inertia", &ScrollView::hasInertia);
}

namespace {

/// How far one notch of the wheel moves the content, in units.
constexpr float WheelStep = 48;
/// The speed of released content is multiplied by this in each second.
constexpr float RollingShare = 0.135f;
/// Rolling content stops when it is slower than LeastSpeed units per second. Content that moves back to its limit jumps
/// there when it is closer than LeastWay units.
constexpr float LeastSpeed = 1, LeastWay = 0.1f;

/// Returns how far elastic content moves past its end. `beyond` is how far the pointer has dragged it there. The
/// content follows the pointer more and more slowly, and never further than `window`, the size of the viewport.
Vec2 Rubber(Vec2 beyond, Vec2 window) {
    // For example, a drag of 100 beyond the end of a viewport of 400 gives 400 - 400 / 1.1375, so
    // the content moves about 48. The result approaches 400 but never reaches it.
    const float way = Length(beyond);
    if (way < 0.001f) return beyond;
    const Vec2 direction = beyond / way;
    const float size = Length(direction * window);
    return direction * (size - size / (way * 0.55f / size + 1));
}

} // namespace

ScrollView::ScrollView() { UiRect::Of(GetNode()); }

void ScrollView::OnCreate() {
    if (horizontalScrollbar)
        horizontalScrollbar->onValueChanged.AddListener(this, &ScrollView::FollowHorizontalScrollbar);
    if (verticalScrollbar) verticalScrollbar->onValueChanged.AddListener(this, &ScrollView::FollowVerticalScrollbar);
}

// Each scrollbar controls one axis, so the other component is passed on as it is now.
void ScrollView::FollowHorizontalScrollbar(float value) { SetScrollPosition({value, GetScrollPosition().y}); }
void ScrollView::FollowVerticalScrollbar(float value) { SetScrollPosition({GetScrollPosition().x, value}); }

// Converts the content's own rectangle with its scale and position, but ignores rotation. A left
// edge at -50 with scale 2 and position 10 becomes -90. The content must not be null.
Rect ScrollView::FindContentRect() const {
    const Node& node = content->GetNode();
    const Rect rect = content->GetPlacedRect();
    const Vec2 scale(node.GetLocalScale()), place(node.GetLocalPosition());
    return {place.x + rect.x * scale.x, place.y + rect.y * scale.y, rect.width * scale.x, rect.height * scale.y};
}

Vec2 ScrollView::FindWayBack(Vec2 moved) const {
    if (movement == ScrollMovement::Unrestricted) return Vec2(0);
    const Rect rect = FindContentRect(), window = GetViewport().GetPlacedRect();
    Vec2 way(0);
    for (int axis : {0, 1}) {
        if (!(axis == 0 ? isHorizontal : isVertical)) continue;
        const float low = axis == 0 ? window.x : window.y, high = low + window.GetSize()[axis];
        float begin = (axis == 0 ? rect.x : rect.y) + moved[axis], end = begin + rect.GetSize()[axis];
        // Content smaller than the viewport is treated as if it filled it, with the spare room
        // divided by the pivot. With 100 units in a viewport of 400 and a pivot of 0.5, begin
        // moves back by 150, so the content rests 150 units from either side.
        if (const float room = (high - low) - (end - begin); room > 0) {
            begin -= room * content->GetPivot()[axis];
            end = begin + high - low;
        }
        // A gap at the lower end gives a negative way, and a gap at the upper end a positive one.
        // Content that covers the viewport gives 0.
        way[axis] = begin > low ? low - begin : end < high ? high - end : 0;
    }
    return way;
}

void ScrollView::MoveContent(Vec2 way) {
    if (way == Vec2(0)) return;
    content->SetAnchoredPosition(content->GetAnchoredPosition() + way);
    Report();
}

Vec2 ScrollView::GetScrollPosition() const {
    // If all of the content is visible along an axis, the result is the left end (0) or the upper end (1).
    Vec2 position(0, 1);
    if (!content) return position;
    const Rect rect = FindContentRect(), window = GetViewport().GetPlacedRect();
    const Vec2 hidden = rect.GetSize() - window.GetSize();
    // For example, if content of 1000 starts 150 units left of a viewport of 400, 600 units are
    // hidden and the position is 150 / 600 = 0.25. The threshold avoids a division by 0 when the
    // content just fits.
    if (hidden.x > 0.01f) position.x = (window.x - rect.x) / hidden.x;
    if (hidden.y > 0.01f) position.y = (window.y - rect.y) / hidden.y;
    return position;
}

void ScrollView::SetScrollPosition(Vec2 value) {
    if (!content) return;
    Layout::UpdateAround(content->GetNode());
    const Rect rect = FindContentRect(), window = GetViewport().GetPlacedRect();
    const Vec2 hidden = glm::max(rect.GetSize() - window.GetSize(), Vec2(0));
    // The content moves against the scroll position: with 600 hidden units, going from 0.25 to 0.5
    // moves it by -150. Content that fits has 0 hidden units and stays where it is.
    Vec2 way = (GetScrollPosition() - value) * hidden;
    if (!isHorizontal) way.x = 0;
    if (!isVertical) way.y = 0;
    // Otherwise the content would roll on from the new position.
    velocity = Vec2(0);
    MoveContent(way);
}

void ScrollView::Report() {
    const Vec2 position = GetScrollPosition();
    const Vec2 shown =
        glm::min(GetViewport().GetPlacedRect().GetSize() / glm::max(FindContentRect().GetSize(), Vec2(1)), Vec2(1));
    if (horizontalScrollbar) {
        horizontalScrollbar->SetHandleSize(shown.x);
        // Silently, because onValueChanged would call SetScrollPosition, which stops the rolling
        // and leads back here.
        horizontalScrollbar->SetValueSilently(position.x);
    }
    if (verticalScrollbar) {
        if (hidesIdleScrollbar) verticalScrollbar->GetNode().SetActive(shown.y < 1);
        verticalScrollbar->SetHandleSize(shown.y);
        verticalScrollbar->SetValueSilently(position.y);
    }
    // OnLateFrame calls this in each frame, so listeners are told only about real changes.
    if (position == reported) return;
    reported = position;
    onScrolled.Invoke(position);
}

// Clears the speed of an earlier roll, so that OnLateFrame measures the new drag from 0.
void ScrollView::OnDragReady(const PointerEvent&) { velocity = Vec2(0); }

void ScrollView::OnDragBegin(const PointerEvent& event) {
    if (!content) return;
    isDragged = true;
    grip = GetViewport().ToLocalPoint(event.position);
    contentAtGrip = positionBefore = content->GetAnchoredPosition();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (!isDragged || !content) return;
    const Vec2 now = content->GetAnchoredPosition();
    // Measured from the start of the drag rather than from the last event, so that the resistance
    // of elastic content does not add up.
    Vec2 way = contentAtGrip + GetViewport().ToLocalPoint(event.position) - grip - now;
    if (!isHorizontal) way.x = 0;
    if (!isVertical) way.y = 0;
    const Vec2 back = FindWayBack(way);
    // This puts the content exactly at its limit. Elastic content then goes beyond it again, by
    // the smaller distance that Rubber returns.
    way += back;
    if (movement == ScrollMovement::Elastic) way -= Rubber(back, GetViewport().GetPlacedRect().GetSize());
    MoveContent(way);
}

void ScrollView::OnDragEnd(const PointerEvent&) { isDragged = false; }

void ScrollView::OnWheel(const PointerEvent& event) {
    if (!content) return;
    velocity = Vec2(0);
    const Vec2 way = isVertical ? Vec2(0, -event.wheel * WheelStep) : Vec2(event.wheel * WheelStep, 0);
    // Adding the way back stops the wheel at the limit, without the resistance that a drag has.
    MoveContent(way + FindWayBack(way));
}

void ScrollView::OnDisable() {
    isDragged = false;
    velocity = Vec2(0);
}

void ScrollView::OnLateFrame() {
    if (!content) return;
    // Uses real time, because menus also scroll while the game is paused.
    const float seconds = Time::GetUnscaledDelta();
    if (!isDragged) {
        Roll(seconds);
    } else if (hasInertia && seconds > 0) {
        const Vec2 position = content->GetAnchoredPosition();
        // Approaches the measured speed gradually, so that one uneven frame hardly changes the
        // speed at release. A frame of 0.02 seconds covers 20% of the difference.
        velocity = Lerp(velocity, (position - positionBefore) / seconds, std::min(seconds * 10, 1.0f));
        positionBefore = position;
    }
    // Also needed without a movement, because the size of the content or the viewport may have
    // changed.
    Report();
}

void ScrollView::Roll(float seconds) {
    const Vec2 back = FindWayBack(Vec2(0));
    Vec2 way(0);
    for (int axis : {0, 1}) {
        if (back[axis] != 0) {
            velocity[axis] = 0;
            const bool isThere = movement == ScrollMovement::Clamped || std::abs(back[axis]) < LeastWay;
            // The exponential makes the return independent of the frame rate. With an elasticity
            // of 0.1, a frame of 0.02 seconds covers about 18% of the remaining way.
            way[axis] = isThere ? back[axis] : back[axis] * (1 - std::exp(-seconds / std::max(elasticity, 0.001f)));
        } else {
            velocity[axis] *= std::pow(RollingShare, seconds);
            if (std::abs(velocity[axis]) < LeastSpeed) velocity[axis] = 0;
            way[axis] = velocity[axis] * seconds;
        }
    }
    MoveContent(way);
}

} // namespace Zorvan
