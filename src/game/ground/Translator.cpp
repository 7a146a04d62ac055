/*
 * Looks up texts by id and puts them on labels. SwitchLanguage flips a flag and refreshes the
 * texts below the node, and each of them asks the nearest translator above it again.
 */
#include "game/ground/Translator.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/ui/AnyLabel.h"
#include "framework/texts/StringTable.h"

namespace Zorvan::Game {

ZORVAN_DESCRIBE(Translator) {
    type.Field("table", &Translator::table);
    type.Field("chinese", &Translator::isChinese);
    type.Method("SwitchLanguage", &Translator::SwitchLanguage);
}
ZORVAN_DESCRIBE(TranslatedText) { type.Field("id", &TranslatedText::id); }

// The result can refer to the argument itself, so the argument must live as long as the result is
// used.
const std::string& Translator::GetText(const std::string& id) const {
    if (!table) return id;
    // If two rows share an id, the first one wins.
    for (const Runtime::CultureText& row : table->GetRows())
        if (row.GetId() == id) return isChinese ? row.GetZhText() : row.GetEnText();
    Log::Error(table->GetPath(), ": there is no text \"", id, "\"");
    return id;
}

void Translator::SwitchLanguage() {
    isChinese = !isChinese;
    Refresh();
}

void Translator::Refresh() {
    for (TranslatedText* text : GetNode().GetAllBelow<TranslatedText>()) text->Refresh();
}

void TranslatedText::Refresh() {
    const Translator* translator = GetNode().GetAbove<Translator>();
    AnyLabel* label = Get<AnyLabel>();
    // Without a translator or a label, nothing changes.
    if (translator && label) label->SetText(translator->GetText(id));
}

} // namespace Zorvan::Game
