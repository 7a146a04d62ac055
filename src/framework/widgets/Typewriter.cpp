#include "framework/widgets/Typewriter.h"

#include "engine/core/Describe.h"
#include "engine/core/Text.h"
#include "engine/ui/Label.h"
#include "engine/ui/RichLabel.h"

namespace Zorvan::Runtime {

ZORVAN_DESCRIBE(Typewriter) {
    type.Field("_textWidget", &Typewriter::textWidget);
    type.Field("_textProWidget", &Typewriter::textProWidget);
    type.Field("_typeSpan", &Typewriter::typeSpan);
    type.Field("_fastTypeSpan", &Typewriter::fastTypeSpan);
    type.Field("_finishEvent", &Typewriter::finishEvent);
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

Routine Typewriter::ExecuteTypewrite() {
    currentTypeSpan = typeSpan;
    for (std::size_t i = 0; i <= Utf16Length(textString); ++i) {
        co_await Seconds(currentTypeSpan);
        Show(Utf16Prefix(textString, i));
    }
    finishEvent.Invoke();
}

} // namespace Zorvan::Runtime
