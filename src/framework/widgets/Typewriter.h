#pragma once

#include <string>
#include <vector>

#include "framework/basics/TypeEvent.h"
#include "framework/timers/CoroutineTask.h"
#include "framework/widgets/Widget.h"

namespace Zorvan {
class Label;
class RichLabel;
} // namespace Zorvan

namespace Zorvan::Runtime {

/// Shows a text on the label of its node, one character after the other. Pauses while the game is paused.
class Typewriter : public Widget {
    ZORVAN_CLASS(Typewriter, Widget)
public:
    VoidEvent finishEvent; ///< Raised when the whole text is shown.

    void OnCreate() override;

    const std::string& GetText() const { return textString; }
    /// Sets the text and starts to show it.
    void SetText(std::string value);

    void StartTypewrite();
    /// Shows the rest of the text at the fast speed.
    void FastForwardTypewrite() { currentTypeSpan = fastTypeSpan; }
    /// Shows the whole text at once.
    void FinishTypewrite();
    bool IsTypewriting() const { return typewriteTask.IsRunning(); }

private:
    Ptr<Label> textWidget;
    Ptr<RichLabel> textProWidget;
    float typeSpan = 0.01f, fastTypeSpan = 0.001f; ///< Seconds for each character.
    std::string textString;
    float currentTypeSpan = 0;
    CoroutineTask typewriteTask{*this};

    void Show(const std::string& text);
    /// Returns the number of bytes that are shown after each step. A tag is shown together with the character after it.
    std::vector<std::size_t> FindSteps() const;
    Routine ExecuteTypewrite();
};

} // namespace Zorvan::Runtime
