/*
 * Edits a line of UTF-8 text in which the caret is a byte index. Typed text and deleting keys go
 * through SetText, which moves the caret to the end, updates the label and raises onValueChanged.
 * The callers therefore work out the new caret beforehand and set it afterwards. Once per frame,
 * OnLateFrame takes a focus that was asked for earlier and places the caret line on the label.
 */
#include "engine/ui/InputField.h"

#include <algorithm>
#include <vector>

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
#include "engine/scene/Time.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Image.h"

namespace Zorvan {

ZORVAN_DESCRIBE(InputField) {
    ZORVAN_OPTIONAL(onValueChanged, onEndEdit, onSubmit, autoFocus, label, placeholder);
    type.Field("password", &InputField::isPassword);
    type.Field("readOnly", &InputField::isReadOnly);
    ZORVAN_OPTIONAL(characterLimit, text);
}

namespace {

constexpr std::string_view Bullet = "•";

// In UTF-8, the bytes after the first one of a letter have the form 10xxxxxx. "é" has two bytes,
// one of them such a byte, so CountLetters returns 1.
bool IsInsideLetter(char byte) { return (static_cast<unsigned char>(byte) & 0xC0) == 0x80; }

std::size_t CountLetters(std::string_view text) {
    return text.size() - static_cast<std::size_t>(std::count_if(text.begin(), text.end(), IsInsideLetter));
}

} // namespace

AnyLabel* InputField::GetLabel() const { return label; }

void InputField::SetLabel(AnyLabel* value) {
    label = value;
    Show();
}

void InputField::SetPassword(bool value) {
    isPassword = value;
    Show();
}

void InputField::SetText(std::string value) {
    // Without this check, a listener that sets the same text again would raise the event without
    // end.
    if (text == value) return;
    text = std::move(value);
    caret = text.size();
    Show();
    onValueChanged.Invoke(text);
}

void InputField::Show() {
    if (label) {
        std::string shown = text;
        if (isPassword) {
            shown.clear();
            for (std::size_t i = CountLetters(text); i > 0; --i) shown += Bullet;
        }
        label->SetText(std::move(shown));
    }
    if (placeholder) placeholder->SetEnabled(text.empty());
}

void InputField::Focus() {
    if (!CanInteract() || isReadOnly || IsFocused()) return;
    // Must happen before the field has the focus, because ShowCaret then moves the label. The
    // check for IsFocused above keeps a second call from storing the moved position.
    if (label) labelPlace = label->GetUiRect().GetAnchoredPosition();
    Keyboard::SetFocus(this);
    SelectAll();
}

void InputField::SelectAll() {
    caret = text.size();
    isAllSelected = IsFocused() && !text.empty();
}

void InputField::OnPointerClick(const PointerEvent& click) {
    Focus();
    // Focus has just selected the whole text, but a click is meant to place the caret.
    isAllSelected = false;
    if (!IsFocused() || !label) return;
    const float x = label->GetUiRect().ToLocalPoint(click.position).x;
    std::vector<std::size_t> letters;
    for (std::size_t at = 0; at < text.size(); at = FindNext(at)) letters.push_back(at);
    // Compares the click with the middle of a letter. For a letter from x = 10 to 20, a click at
    // 16 gives 30 < 32, so the caret goes behind it. A click at 14 puts it in front.
    const auto isLeftOfClick = [&](std::size_t at) { return FindPoint(at).x + FindPoint(FindNext(at)).x < 2 * x; };
    const auto behind = std::ranges::partition_point(letters, isLeftOfClick);
    caret = behind == letters.end() ? text.size() : *behind;
}

std::size_t InputField::FindNext(std::size_t from) const {
    if (from < text.size()) ++from;
    while (from < text.size() && IsInsideLetter(text[from])) ++from;
    return from;
}

std::size_t InputField::FindPrevious(std::size_t from) const {
    if (from > 0) --from;
    while (from > 0 && IsInsideLetter(text[from])) --from;
    return from;
}

void InputField::OnText(std::string_view typed) {
    std::string fitting(typed);
    // Removes control characters such as line breaks. Without the cast, the bytes of letters
    // beyond ASCII would count as negative where char is signed.
    std::erase_if(fitting, [](char c) { return static_cast<unsigned char>(c) < ' '; });
    std::string kept = isAllSelected ? "" : text;
    if (characterLimit > 0) {
        const std::size_t limit = static_cast<std::size_t>(characterLimit), length = Utf16Length(kept);
        // With a limit of 10 and 8 units kept, 2 more fit. A selected text is not counted, because
        // it is about to be replaced. If the text is already longer than the limit, nothing fits,
        // and the subtraction must not wrap around.
        fitting = Utf16Prefix(fitting, limit > length ? limit - length : 0);
    }
    if (fitting.empty()) return;
    const std::size_t place = std::exchange(isAllSelected, false) ? 0 : caret, behind = place + fitting.size();
    SetText(kept.insert(place, fitting));
    // A listener of onValueChanged may have shortened the text.
    caret = std::min(behind, text.size());
}

void InputField::OnKey(Key key) {
    if (key == Key::SelectAll) return SelectAll();
    // Any key that gets here ends the selection, but only the two deleting keys remove the
    // selected text.
    if (std::exchange(isAllSelected, false) && (key == Key::Backspace || key == Key::Delete)) return SetText({});
    const std::size_t next = FindNext(caret), previous = FindPrevious(caret);
    switch (key) {
    case Key::Enter:
        // Calls OnFocusLost, and so raises onEndEdit, before onSubmit. Keyboard::Press also relies
        // on the focus being gone when it decides about the click.
        Keyboard::SetFocus(nullptr);
        onSubmit.Invoke(std::string(text)); // a copy, because a listener may change the text
        break;
    case Key::Tab:
    case Key::ShiftTab:
    case Key::SelectAll: break;
    case Key::Left: caret = previous; break;
    case Key::Right: caret = next; break;
    case Key::Home: caret = 0; break;
    case Key::End: caret = text.size(); break;
    case Key::Backspace: {
        // At the start of the text `previous` equals `caret`, so nothing is erased and SetText
        // raises no event.
        SetText(std::string(text).erase(previous, caret - previous));
        caret = std::min(previous, text.size());
        break;
    }
    case Key::Delete: {
        const std::size_t place = caret;
        SetText(std::string(text).erase(caret, next - caret));
        caret = std::min(place, text.size());
        break;
    }
    }
}

void InputField::OnFocusLost() {
    isAllSelected = false;
    if (caretLine) caretLine->SetEnabled(false);
    if (label) label->GetUiRect().SetAnchoredPosition(labelPlace);
    onEndEdit.Invoke(text);
}

void InputField::OnEnable() {
    Control::OnEnable();
    // Typed text may look like tags, but must be shown as text.
    if (label) label->SetReadsTags(false);
    caret = text.size();
    awaitsFocus = autoFocus;
    isRefocusing = false;
    Show();
}

void InputField::OnDisable() {
    Control::OnDisable();
    if (IsFocused()) Keyboard::SetFocus(nullptr);
}

void InputField::OnLateFrame() {
    Control::OnLateFrame();
    if ((awaitsFocus || isRefocusing) && IsReachable()) {
        awaitsFocus = false;
        // Both requests end here, even if another field has the focus and this one doesn't get it.
        const bool isRefused = std::exchange(isRefocusing, false);
        if ((isRefused || autoFocus) && !Keyboard::IsTyping()) {
            Focus();
            const bool isFull = characterLimit > 0 && Utf16Length(text) >= static_cast<std::size_t>(characterLimit);
            // Focus has selected everything. The selection is kept for a full text, since typing
            // could add nothing to it otherwise.
            if (isRefused && !isPassword && !isFull) isAllSelected = false;
        }
    }
    if (IsFocused() && label) ShowCaret();
}

Vec2 InputField::FindPoint(std::size_t byte) const {
    // The label contains bullets of three bytes each instead of the password. In "éa", byte 2 has
    // one letter before it, which is byte 3 in the label.
    return label->FindLetter(isPassword ? CountLetters(std::string_view(text).substr(0, byte)) * Bullet.size() : byte);
}

void InputField::ShowCaret() {
    if (!caretLine) {
        caretLine = &Node::Make("Caret", &label->GetNode()).Add<Image>();
        caretLine->isPointerTarget = false;
        caretLine->GetUiRect().SetPivot({0.5f, 0.2f});
    }
    // Without a selection both points are the same, and the line is 2 wide. With a selection it
    // reaches from the first letter to the caret.
    const Vec2 point = FindPoint(caret), begin = isAllSelected ? FindPoint(0) : point;
    caretLine->GetUiRect().SetSizeDelta({point.x - begin.x + 2, label->GetFontSize()});
    caretLine->color = label->color;
    if (isAllSelected) caretLine->color.a *= 0.35f;
    caretLine->GetNode().SetLocalPosition(Vec3((begin + point) / 2.0f, 0));
    // A long text moves to the left, so that the caret stays visible.
    const float hidden = std::max(point.x + 2 - label->GetUiRect().GetPlacedRect().GetRight(), 0.0f);
    // Starts from the stored position, so that the shift doesn't add up from frame to frame. A
    // caret at 150 with the right edge at 100 moves the label by 52.
    label->GetUiRect().SetAnchoredPosition(labelPlace - Vec2(hidden, 0));
    caretLine->SetEnabled(isAllSelected || std::fmod(Time::GetRealNow(), 1.0) < 0.6);
}

} // namespace Zorvan
