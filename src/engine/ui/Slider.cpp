/*
 * Converts between a value, its share of the range and a place on the screen. Pointer events go
 * through Follow and SetShare to Set, which limits the value, and Show then moves the fill and the
 * handle by their anchors. Scrollbar uses the two free functions as well.
 */
#include "engine/ui/Slider.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/ui/Image.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Slider) {
    ZORVAN_OPTIONAL(onValueChanged, fill, handle);
    type.Field("min", &Slider::minValue);
    type.Field("max", &Slider::maxValue);
    type.Field("wholeNumbers", &Slider::hasWholeNumbers);
    ZORVAN_OPTIONAL(direction, value);
    ZORVAN_METHODS(SetValue);
}

void SpanAlong(Direction direction, UiRect& rect, float from, float to) {
    // In a reversed direction, 0 to 0.3 becomes 0.7 to 1. The ends are also swapped, so that the
    // lower anchor stays the smaller one.
    if (IsReversed(direction)) std::tie(from, to) = std::pair(1 - to, 1 - from);
    const int axis = IsVertical(direction) ? 1 : 0;
    Vec2 lower = rect.GetAnchorMin(), upper = rect.GetAnchorMax();
    lower[axis] = from;
    upper[axis] = to;
    rect.SetAnchorMin(lower);
    rect.SetAnchorMax(upper);
}

float FindShareAlong(Direction direction, const UiRect& rect, Vec2 screenPoint) {
    const int axis = IsVertical(direction) ? 1 : 0;
    const Rect place = rect.GetPlacedRect();
    const float length = place.GetSize()[axis];
    if (length <= 0) return 0;
    // In a rectangle from -100 to 100, a point at 50 gives 150 / 200 = 0.75, or 0.25 if the
    // direction is reversed.
    const float share = (rect.ToLocalPoint(screenPoint) - Vec2(place.x, place.y))[axis] / length;
    return IsReversed(direction) ? 1 - share : share;
}

float Slider::GetShare() const { return maxValue > minValue ? (value - minValue) / (maxValue - minValue) : 0; }

void Slider::SetMinValue(float newValue) {
    minValue = newValue;
    // This may raise onValueChanged if the new limit changes the value. Show is still needed after
    // it, because the share changes even if the value does not.
    SetValue(value);
    Show();
}

void Slider::SetMaxValue(float newValue) {
    maxValue = newValue;
    SetValue(value);
    Show();
}

void Slider::SetDirection(Direction newValue) {
    direction = newValue;
    Show();
}

void Slider::SetFill(UiRect* newValue) {
    fill = newValue;
    Show();
}

void Slider::SetHandle(UiRect* newValue) {
    handle = newValue;
    Show();
}

// NaN is replaced first, because it would pass through the comparisons of std::min and std::max.
void Slider::Set(float newValue, bool isSilent) {
    // The value of a gauge may be the result of a division by 0.
    if (std::isnan(newValue)) newValue = minValue;
    if (hasWholeNumbers) newValue = std::round(newValue);
    newValue = std::max(std::min(newValue, maxValue), minValue);
    if (value == newValue) return;
    value = newValue;
    Show();
    if (!isSilent) onValueChanged.Invoke(value);
}

void Slider::Show() {
    const float share = GetShare();
    if (fill) {
        auto* image = fill->Get<Image>();
        if (image && image->GetFillMethod() != FillMethod::None)
            image->fillAmount = share;
        else
            SpanAlong(direction, *fill, 0, share);
    }
    // Both anchors are at the same point, so the handle moves without being stretched.
    if (handle) SpanAlong(direction, *handle, share, share);
}

void Slider::Follow(const PointerEvent& event) {
    const UiRect* part = handle ? handle : fill;
    const Node* parent = part ? part->GetNode().GetParent() : nullptr;
    const auto* way = parent ? parent->Get<UiRect>() : nullptr;
    if (way && CanInteract()) SetShare(Clamp01(FindShareAlong(direction, *way, event.position)));
}

void Slider::OnPointerPress(const PointerEvent& event) {
    Control::OnPointerPress(event);
    Follow(event);
}

void Slider::OnEnable() {
    Control::OnEnable();
    // Applies the limits and the rounding to a value that was set without Set, and raises no
    // event.
    SetValueSilently(value);
    Show();
}

} // namespace Zorvan
