#pragma once

#include <string_view>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// The keys that edit a text or move the focus. Letters and other signs arrive as text instead.
enum class Key { Enter, Tab, ShiftTab, Backspace, Delete, Left, Right, Home, End, SelectAll };

/// Hears the keyboard while it has the focus.
class KeyHandler {
public:
    virtual ~KeyHandler() = default;
    virtual void OnText(std::string_view text) = 0;
    virtual void OnKey(Key key) = 0;
    /// Is called when somebody else, or nobody, has got the focus.
    virtual void OnFocusLost() {}
};

/// Takes what is typed and brings it to the element that has the focus. Whoever drives the game calls Type and Press in
/// the input moment of a frame, and shows a keyboard on the screen, where there is need of one, while IsTyping.
class Keyboard {
public:
    static void Type(std::string_view text);
    /// Tab and Shift+Tab go round the input fields that a finger could reach. Enter ends typing and presses the main
    /// button that lies in front. Returns whether the user interface had a use for the key.
    static bool Press(Key key);
    /// The back key of a phone, Escape on a keyboard. It ends typing and closes an open drop-down, or else
    /// presses the back button that lies in front; where there is none, the listeners hear it.
    static void PressBack();
    static inline CallbackList<> onBack;

    /// Gives the keyboard to a component that is a KeyHandler, or to nobody.
    static void SetFocus(Component* component);
    static Component* GetFocus();
    static bool IsTyping() { return GetFocus() != nullptr; }
};

} // namespace Zorvan
