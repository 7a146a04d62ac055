#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/Keyboard.h"

namespace Zorvan {

class AnyLabel;

/// A line to type into. Every change is told, also one made by code; writing the same text again is none.
class InputField final : public Control, public ClickHandler, public KeyHandler {
    ZORVAN_CLASS(InputField, Control)
public:
    Event<const std::string&> onValueChanged;
    /// The field has lost the keyboard, for whatever reason.
    Event<const std::string&> onEndEdit;
    /// Enter was pressed, which has just ended the edit. A listener that gives the keyboard to a field again keeps the
    /// key from the main button.
    Event<const std::string&> onSubmit;
    /// The field takes the keyboard whenever it appears, as soon as its window is ready.
    bool autoFocus = false;
    bool isReadOnly = false;
    /// The longest text in UTF-16 units, or 0 for no limit.
    int characterLimit = 0;

    const std::string& GetText() const { return text; }
    void SetText(std::string value);

    /// Returns true if dots are shown instead of letters.
    bool IsPassword() const { return isPassword; }
    void SetPassword(bool value);

    /// Returns the label that shows the text.
    AnyLabel* GetLabel() const;
    void SetLabel(AnyLabel* value);

    /// Takes the keyboard.
    void Focus();
    /// Lets the next letter replace the whole text, and Backspace remove it. The field must have the keyboard.
    void SelectAll();
    bool IsFocused() const { return Keyboard::GetFocus() == this; }

    /// Takes the keyboard, and puts the caret where the click was.
    void OnPointerClick(const PointerEvent& click) override;
    void OnText(std::string_view typed) override;
    void OnKey(Key key) override;
    void OnFocusLost() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnLateFrame() override;

private:
    std::string text;
    Ptr<AnyLabel> label;
    Ptr<Graphic> placeholder; ///< Is seen while there is no text.
    bool isPassword = false;
    bool awaitsFocus = false;
    bool isAllSelected = false;
    std::size_t caret = 0;  ///< The byte at which the next letter goes in.
    Ptr<Graphic> caretLine; ///< Blinks at the caret, or covers the text while that is selected.
    /// Where the label stands when its text is short enough to be seen whole.
    Vec2 labelPlace = Vec2(0);

    void Show();
    void ShowCaret();
    /// Returns where the label shows the letter that begins at this byte.
    Vec2 FindPoint(std::size_t byte) const;
    /// Returns the byte at which the next letter begins.
    std::size_t FindNext(std::size_t from) const;
    /// Returns the byte at which the previous letter begins.
    std::size_t FindPrevious(std::size_t from) const;
};

} // namespace Zorvan
