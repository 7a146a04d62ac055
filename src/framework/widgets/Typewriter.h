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

/// Writes a text on the label of its node, one character after the other, and tells when all of it is there. It pauses
/// together with the game.
class Typewriter : public Widget {
    ZORVAN_CLASS(Typewriter, Widget)
public:
    VoidEvent finishEvent; ///< Is raised when the whole text is there.

    void OnCreate() override;

    const std::string& GetText() const { return textString; }
    /// Begins to write another text.
    void SetText(std::string value);

    void StartTypewrite();
    /// Writes the rest at the fast pace.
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
    /// Returns how many bytes of the text are there at each step. A tag comes together with the character behind it.
    std::vector<std::size_t> FindSteps() const;
    Routine ExecuteTypewrite();
};

} // namespace Zorvan::Runtime
