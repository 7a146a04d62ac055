#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Control.h"

namespace Zorvan {

/// Where a slider or a scrollbar has its low end and where its high one.
enum class Direction { LeftToRight, RightToLeft, BottomToTop, TopToBottom };

constexpr bool IsVertical(Direction direction) { return direction >= Direction::BottomToTop; }
constexpr bool IsReversed(Direction direction) {
    return direction == Direction::RightToLeft || direction == Direction::TopToBottom;
}
/// Stretches a rectangle inside its parent from one share of the way to another.
void SpanAlong(Direction direction, UiRect& rect, float from, float to);
/// Returns where a point of the screen lies along a rectangle: 0 at its low end, 1 at its high end, and beyond.
float FindShareAlong(Direction direction, const UiRect& rect, Vec2 screenPoint);

/// A value between two ends, moved by a finger or shown as a gauge. It tells of changes only.
class Slider final : public Control, public DragHandler {
    ZORVAN_CLASS(Slider, Control)
public:
    Event<float> onValueChanged;

    float GetValue() const { return value; }
    void SetValue(float newValue) { Set(newValue, false); }
    /// Sets the value without the event.
    void SetValueSilently(float newValue) { Set(newValue, true); }
    /// Returns the value as a share of the way from the least to the greatest.
    float GetShare() const;
    void SetShare(float share) { SetValue(Lerp(minValue, maxValue, share)); }

    void SetMinValue(float newValue);
    void SetMaxValue(float newValue);
    void SetDirection(Direction newValue);

    /// Sets the bar that grows with the value, inside its parent. An image that has a fill method is filled instead of
    /// stretched.
    void SetFill(UiRect* newValue);
    /// Sets the knob that travels with the value, inside its parent.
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
