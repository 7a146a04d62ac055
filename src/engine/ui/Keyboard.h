#pragma once

#include <string_view>

#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// The keys that edit a text or move the focus. Typed characters are passed as text instead.
enum class Key { Enter, Tab, ShiftTab, Backspace, Delete, Left, Right, Home, End, SelectAll };

/// The interface of components that can have the keyboard focus.
class KeyHandler {
public:
    virtual ~KeyHandler() = default;
    virtual void OnText(std::string_view text) = 0;
    virtual void OnKey(Key key) = 0;
    /// Called when the component has lost the focus.
    virtual void OnFocusLost() {}
};

/// Passes the input of the keyboard to the component that has the focus. The code that owns the window calls Type and
/// Press. On devices without keys, that code can show a keyboard on the screen while IsTyping returns true.
class Keyboard {
public:
    static void Type(std::string_view text);
    /// Handles a pressed key. Returns true if the user interface has used the key. Tab and Shift+Tab move the focus to
    /// the next or previous input field. Enter ends typing and clicks the frontmost button with Button::isMain.
    /// If the form then stays open, the field gets the focus back, so that the player can correct the text.
    static bool Press(Key key);
    /// Handles the back key of a phone or the Escape key. Ends typing. Then closes the open drop-down, or else clicks
    /// the frontmost button with Button::isBack, or else calls onBack.
    static void PressBack();
    static inline CallbackList<> onBack;

    /// Gives the focus to a component, which must be a KeyHandler. Null removes the focus.
    static void SetFocus(Component* component);
    static Component* GetFocus();
    static bool IsTyping() { return GetFocus() != nullptr; }
};

} // namespace Zorvan
