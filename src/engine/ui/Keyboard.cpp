/*
 * Keeps the one component that has the keyboard focus and passes text and keys on to it. Tab moves
 * the focus between input fields, while Enter and the back key can also click buttons. Handlers
 * and clicks are called through FrameLoop::Guard.
 */
#include "engine/ui/Keyboard.h"

#include <algorithm>

#include "engine/core/Assert.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Button.h"
#include "engine/ui/DropDown.h"
#include "engine/ui/InputField.h"

namespace Zorvan {

namespace {

Ptr<Component> focus;

template<class Call> void TellFocus(const char* name, Call&& call) {
    if (Component* component = focus)
        FrameLoop::Guard(*component, name, [&] { call(dynamic_cast<KeyHandler&>(*component)); });
}

/// Gives the focus to the next input field, or to the previous one if `isBackwards` is true. Returns false if there is
/// none.
bool FocusNextField(bool isBackwards) {
    std::vector<Control*> fields = Control::FindReachable([](const Control& control) {
        const auto* field = control.As<InputField>();
        return field && !field->isReadOnly;
    });
    if (fields.empty()) return false;
    if (isBackwards) std::ranges::reverse(fields);
    auto next = std::find(fields.begin(), fields.end(), focus.Get());
    // Wraps around at the end. If no field has the focus, the search also starts at the first
    // entry, which is the last field when going backwards.
    if (next == fields.end() || ++next == fields.end()) next = fields.begin();
    (*next)->As<InputField>()->Focus();
    return true;
}

/// Clicks a button. Returns false if it is null.
bool ClickByKey(Button* button) {
    if (button) FrameLoop::Guard(*button, "Click", [&] { button->Click(); });
    return button != nullptr;
}

} // namespace

void Keyboard::Type(std::string_view text) {
    TellFocus("OnText", [&](KeyHandler& handler) { handler.OnText(text); });
}

bool Keyboard::Press(Key key) {
    if (key == Key::Tab || key == Key::ShiftTab) return FocusNextField(key == Key::ShiftTab);
    // Both values are read before the key is passed on, because an input field gives up the focus
    // on Enter.
    const bool wasTyping = IsTyping();
    const Ptr<InputField> field = Cast<InputField>(focus.Get());
    TellFocus("OnKey", [&](KeyHandler& handler) { handler.OnKey(key); });
    // If a listener has moved the focus to a field, IsTyping is true again and no button is
    // clicked.
    if (key != Key::Enter || IsTyping() || !ClickByKey(Button::FindMain())) return wasTyping;
    if (field) field->Refocus();
    return true;
}

void Keyboard::PressBack() {
    SetFocus(nullptr);
    if (DropDown* open = DropDown::GetOpen()) return open->Close();
    if (!ClickByKey(Button::FindBack())) onBack();
}

void Keyboard::SetFocus(Component* component) {
    ZORVAN_ASSERT(!component || dynamic_cast<KeyHandler*>(component)); // only a KeyHandler can receive keys
    if (focus.Get() == component) return;
    // The focus changes before the old component is told, so that its handler sees the new state,
    // and a focus that it sets itself is not overwritten.
    const Ptr<Component> before = std::exchange(focus, component);
    if (before) FrameLoop::Guard(*before, "OnFocusLost", [&] { dynamic_cast<KeyHandler&>(*before).OnFocusLost(); });
}

Component* Keyboard::GetFocus() { return focus; }

} // namespace Zorvan
