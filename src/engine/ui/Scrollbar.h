#pragma once

#include "engine/core/Event.h"
#include "engine/ui/Slider.h"

namespace Zorvan {

/// Shows which part of something long is seen, and moves through it. Its value runs from 0 to 1.
class Scrollbar final : public Control, public DragHandler {
    ZORVAN_CLASS(Scrollbar, Control)
public:
    Event<float> onValueChanged;

    float GetValue() const { return value; }
    void SetValue(float newValue);
    void SetValueSilently(float newValue);
    /// Returns the length of the handle as a share of the bar, which is 1 if there is nothing to scroll.
    float GetHandleSize() const { return handleSize; }
    void SetHandleSize(float newValue);
    Direction GetDirection() const { return direction; }
    void SetDirection(Direction newValue);
    /// Sets what a finger takes hold of. It moves inside its parent.
    void SetHandle(UiRect* newValue);

    void OnPointerPress(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnEnable() override;

private:
    Ptr<UiRect> handle;
    float value = 0, handleSize = 1;
    Direction direction = Direction::BottomToTop;
    /// Where on the handle the finger holds it, as a share of the bar.
    float grip = 0;

    float GetHandleStart() const { return value * (1 - handleSize); }
    float FindShare(const PointerEvent& event) const;
    void Show();
};

} // namespace Zorvan
