#include "engine/ui/Keyboard.h"

#include "engine/scene/FrameLoop.h"
#include "engine/ui/Button.h"

namespace Zorvan {

namespace {

Ptr<Component> focus;

template<class Call> void TellFocus(const char* name, Call&& call) {
    if (Component* component = focus)
        FrameLoop::Guard(*component, name, [&] { call(dynamic_cast<KeyHandler&>(*component)); });
}

} // namespace

void Keyboard::Type(std::string_view text) {
    TellFocus("OnText", [&](KeyHandler& handler) { handler.OnText(text); });
}

void Keyboard::Press(Key key) {
    TellFocus("OnKey", [&](KeyHandler& handler) { handler.OnKey(key); });
}

void Keyboard::PressBack() {
    if (IsTyping())
        SetFocus(nullptr);
    else if (Button* button = Button::FindBack())
        FrameLoop::Guard(*button, "Click", [&] { button->Click(); });
    else
        onBack();
}

void Keyboard::SetFocus(Component* component) {
    if (focus.Get() == component) return;
    const Ptr<Component> before = std::exchange(focus, component);
    if (before) FrameLoop::Guard(*before, "OnFocusLost", [&] { dynamic_cast<KeyHandler&>(*before).OnFocusLost(); });
}

Component* Keyboard::GetFocus() { return focus; }

} // namespace Zorvan
