#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Control.h"
#include "engine/ui/Keyboard.h"

namespace Zorvan {

class AnyLabel;

/// A text field with one line. onValueChanged is raised whenever the text changes, even if code has changed it.
class InputField final : public Control, public ClickHandler, public KeyHandler {
    ZORVAN_CLASS(InputField, Control)
public:
    Event<const std::string&> onValueChanged;
    /// Raised when the field has lost the keyboard focus.
    Event<const std::string&> onEndEdit;
    /// Raised after onEndEdit if the player has pressed Enter. The key then also clicks the button with Button::isMain,
    /// unless a listener has given the keyboard focus to a field.
    Event<const std::string&> onSubmit;
    /// If true, the field takes the keyboard focus each time it appears, as soon as the player could click it. It does
    /// not take the focus from another field.
    bool autoFocus = false;
    bool isReadOnly = false;
    /// The length up to which the player can type, in UTF-16 units, or 0 for no limit. Does not affect SetText.
    int characterLimit = 0;

    const std::string& GetText() const { return text; }
    void SetText(std::string value);

    /// Returns true if dots are shown instead of letters.
    bool IsPassword() const { return isPassword; }
    void SetPassword(bool value);

    /// Returns the label that shows the text.
    AnyLabel* GetLabel() const;
    void SetLabel(AnyLabel* value);

    /// Takes the keyboard focus and selects the text, unless the field is disabled or read-only.
    void Focus();
    /// Takes the keyboard focus again as soon as the player could click the field, unless another field has the focus
    /// then. The caret is at the end of the text, so that the player can correct it. A password, or a text that has
    /// reached characterLimit, is selected instead.
    void Refocus() { isRefocusing = true; }
    /// Selects the whole text, so that the next letter replaces it. Selects nothing without keyboard focus.
    void SelectAll();
    bool IsFocused() const { return Keyboard::GetFocus() == this; }

    /// Takes the keyboard focus and moves the caret to the click.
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
    Ptr<Graphic> placeholder; ///< Visible while the text is empty.
    bool isPassword = false;
    bool awaitsFocus = false;  ///< True from the moment the field appears until the player could click it.
    bool isRefocusing = false; ///< True from a call of Refocus until the player could click the field.
    bool isAllSelected = false;
    std::size_t caret = 0;  ///< The index of the byte at which the next letter is inserted.
    Ptr<Graphic> caretLine; ///< The line that blinks at the caret, or that covers the selected text.
    /// The normal position of the label. While a long text is edited, the label is moved to the left.
    Vec2 labelPlace = Vec2(0);

    void Show();
    void ShowCaret();
    /// Returns the position of the letter that begins at this byte, in local coordinates of the label.
    Vec2 FindPoint(std::size_t byte) const;
    /// Returns the index of the byte at which the next letter begins.
    std::size_t FindNext(std::size_t from) const;
    /// Returns the index of the first byte of the letter before `from`.
    std::size_t FindPrevious(std::size_t from) const;
};

} // namespace Zorvan
