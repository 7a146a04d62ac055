#include "framework/widgets/Typewriter.h"

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/Markup.h"
#include "engine/ui/RichLabel.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Typewriter) {
    ZORVAN_OPTIONAL(textWidget, textProWidget, typeSpan, fastTypeSpan, finishEvent);
    ZORVAN_METHODS(FastForwardTypewrite, FinishTypewrite);
}

void Typewriter::OnCreate() {
    if (!textWidget && !textProWidget) {
        textWidget = Get<Label>();
        textProWidget = Get<RichLabel>();
    }
    if (textWidget) textWidget->SetText(textString);
    if (textProWidget) textProWidget->SetText(textString);
}

void Typewriter::Show(const std::string& text) {
    if (textWidget)
        textWidget->SetText(text);
    else if (textProWidget)
        textProWidget->SetText(text);
}

void Typewriter::SetText(std::string value) {
    textString = std::move(value);
    Show({});
    StartTypewrite();
}

void Typewriter::StartTypewrite() { typewriteTask.Start(ExecuteTypewrite()); }

void Typewriter::FinishTypewrite() {
    Show(textString);
    typewriteTask.Stop();
    finishEvent.Invoke();
}

std::vector<std::size_t> Typewriter::FindSteps() const {
    std::vector<std::size_t> steps{0};
    for (const MarkedRun& run : ReadMarkup(textString, textWidget ? MarkupTags::Plain : MarkupTags::Rich).runs) {
        const auto begin = static_cast<std::size_t>(run.text.data() - textString.data());
        for (std::size_t at = 0; at < run.text.size();) {
            NextCodePoint(run.text, at);
            steps.push_back(begin + at);
        }
    }
    steps.back() = textString.size();
    return steps;
}

Routine Typewriter::ExecuteTypewrite() {
    currentTypeSpan = typeSpan;
    for (const std::size_t end : FindSteps()) {
        co_await Seconds(currentTypeSpan);
        Show(textString.substr(0, end));
    }
    finishEvent.Invoke();
}

} // namespace Zorvan::Runtime
