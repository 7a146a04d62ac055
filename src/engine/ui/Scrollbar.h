#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Slider.h"

namespace Zorvan {

/// Shows which part of a scrolled content is visible, and scrolls the content when the player drags the handle. The
/// value goes from 0 at one end of the content to 1 at the other.
class Scrollbar final : public Control, public DragHandler {
    ZORVAN_CLASS(Scrollbar, Control)
public:
    Event<float> onValueChanged;

    float GetValue() const { return value; }
    void SetValue(float newValue);
    void SetValueSilently(float newValue);
    /// Returns the length of the handle as a fraction of the bar. It is 1 if there is nothing to scroll.
    float GetHandleSize() const { return handleSize; }
    void SetHandleSize(float newValue);
    Direction GetDirection() const { return direction; }
    void SetDirection(Direction newValue);
    /// Sets the handle that the player drags. The handle moves inside the rectangle of its parent.
    void SetHandle(UiRect* newValue);

    void OnPointerPress(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEnable() override;

private:
    Ptr<UiRect> handle;
    float value = 0, handleSize = 1;
    Direction direction = Direction::BottomToTop;
    /// The distance from the start of the handle to the pointer that drags it, as a fraction of the bar.
    float grip = 0;

    float GetHandleStart() const { return value * (1 - handleSize); }
    float FindShare(const PointerEvent& event) const;
    void Show();
};

} // namespace Zorvan
