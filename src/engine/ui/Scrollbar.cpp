/*
 * Turns presses and drags into a value from 0 to 1 and places the handle accordingly. The handle
 * covers handleSize of the bar, so its start can only move through the remaining 1 - handleSize.
 */
#include "engine/ui/Scrollbar.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_FIELDS(Scrollbar, onValueChanged, handle, direction);

void Scrollbar::SetValue(float newValue) {
    const float before = value;
    SetValueSilently(newValue);
    // Compared after clamping, so dragging on beyond an end raises nothing.
    if (value != before) onValueChanged.Invoke(value);
}

void Scrollbar::SetValueSilently(float newValue) {
    value = Clamp01(newValue);
    Show();
}

void Scrollbar::SetHandleSize(float newValue) {
    handleSize = Clamp01(newValue);
    Show();
}

void Scrollbar::SetDirection(Direction newValue) {
    direction = newValue;
    Show();
}

void Scrollbar::SetHandle(UiRect* newValue) {
    handle = newValue;
    Show();
}

void Scrollbar::Show() {
    if (handle) SpanAlong(direction, *handle, GetHandleStart(), GetHandleStart() + handleSize);
}

float Scrollbar::FindShare(const PointerEvent& event) const {
    const Node* bar = handle ? handle->GetNode().GetParent() : nullptr;
    return FindShareAlong(direction, bar && bar->Get<UiRect>() ? *bar->Get<UiRect>() : *Get<UiRect>(), event.position);
}

void Scrollbar::OnPointerPress(const PointerEvent& event) {
    Control::OnPointerPress(event);
    grip = FindShare(event) - GetHandleStart();
    if (grip >= 0 && grip <= handleSize) return;
    // The press was not on the handle, so the handle moves to the pointer.
    grip = handleSize / 2;
    OnDrag(event);
}

void Scrollbar::OnDrag(const PointerEvent& event) {
    // Reverses GetHandleStart. With a handle of 0.25 held at its middle, a pointer at 0.5 gives
    // (0.5 - 0.125) / 0.75 = 0.5. A handle that fills the bar would divide by 0.
    if (CanInteract() && handleSize < 1) SetValue((FindShare(event) - grip) / (1 - handleSize));
}

void Scrollbar::OnEnable() {
    Control::OnEnable();
    Show();
}

} // namespace Zorvan
