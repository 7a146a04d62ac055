#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

/// The direction in which the value of a slider or a scrollbar increases.
enum class Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

constexpr bool IsVertical(Direction direction) { return direction >= Direction::BottomToTop; }
constexpr bool IsReversed(Direction direction) {
    return direction == Direction::RightToLeft || direction == Direction::TopToBottom;
}
/// Makes a rectangle cover the part of its parent between `from` and `to`. Both are fractions of the parent's length: 0
/// is its start in the given direction, and 1 its end.
void SpanAlong(Direction direction, UiRect& rect, float from, float to);
/// Returns how far along a rectangle a point on the screen is: 0 is the start of the rectangle in the given direction,
/// and 1 its end. Points beside the rectangle give values outside of this range.
float FindShareAlong(Direction direction, const UiRect& rect, Vec2 screenPoint);

/// Shows a value between a minimum and a maximum, which the player can drag. Also used for gauges. onValueChanged is
/// raised only if the value has changed.
class Slider final : public Control, public DragHandler {
    ZORVAN_CLASS(Slider, Control)
public:
    Event<float> onValueChanged;

    float GetValue() const { return value; }
    void SetValue(float newValue) { Set(newValue, false); }
    /// Sets the value without raising onValueChanged.
    void SetValueSilently(float newValue) { Set(newValue, true); }
    /// Returns where the value is between the minimum (0) and the maximum (1).
    float GetShare() const;
    void SetShare(float share) { SetValue(Lerp(minValue, maxValue, share)); }

    void SetMinValue(float newValue);
    void SetMaxValue(float newValue);
    void SetDirection(Direction newValue);

    /// Sets the bar that shows the value. The bar is stretched from the start of its parent's rectangle to the value.
    /// An Image with a fill method keeps its size and is filled up to the value instead.
    void SetFill(UiRect* newValue);
    /// Sets the knob. When the value changes, the knob moves within the rectangle of its parent.
    void SetHandle(UiRect* newValue);

    void OnPointerPress(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override { Follow(event); }
    void OnEnable() override;

private:
    Ptr<UiRect> fill, handle;
    float value = 0, minValue = 0, maxValue = 1;
    Direction direction = Direction::LeftToRight;
    bool hasWholeNumbers = false;

    void Set(float newValue, bool isSilent);
    void Show();
    void Follow(const PointerEvent& event);
};

} // namespace Zorvan
