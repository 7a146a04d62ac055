/*
 * Decides which string the player sees for a text from content. Reading zh or en drops the id, so
 * that the text itself counts, while reading an id checks it at once, so that an unknown one is
 * reported at its place in the content. GetText then looks up the id in tables that are loaded on
 * first use, or takes the text itself, and picks the language from one flag that all texts share.
 */
#include "framework/texts/CultureText.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/CheckedField.h"
#include "engine/platform/Culture.h"
#include "framework/texts/StringTableList.h"
#include "framework/texts/TextReport.h"

namespace Zorvan::Runtime {

const CultureText CultureText::noneText("", "<Zh/None>", "<En/None>");
const CultureText CultureText::emptyText;

namespace {

/// Looks up an id from content. If no table contains it, this logs an error with the place in the content file.
void CheckId(const CultureText& text) {
    if (text.id.empty() || text.IsWild()) return;
    if (const StringTableList* tables = CultureText::GetStaticStringTables()) tables->GetText(text.id);
}

bool& ShowsEnglish() {
    static bool isEnglish = Culture::OfMachine().GetLanguage() != "zh";
    return isEnglish;
}

} // namespace

void CultureText::Describe(RecordBuilder<CultureText>& record) {
    record.Field("zh", &CultureText::zh).Field("en", &CultureText::en).Field("_argCount", &CultureText::argCount);
    // Must be last, because reading the others clears the id that comes from a template.
    record.Field("_id", &CultureText::id);
    for (const char* language : {"zh", "en"})
        CheckedField::Replace(record.fields, language,
                              [](const Zorvan::Field& plain, const Data& from, void* owner, ReadContext& context) {
                                  auto& text = *static_cast<CultureText*>(owner);
                                  // GetText prefers an id, so one from a template would hide the
                                  // new text. The cached count belongs to the old text, too.
                                  text.id.clear();
                                  text.argCount = -1;
                                  plain.Read(from, owner, context);
                                  // GetCurrentCultureSource falls back to zh but not to en, so zh
                                  // must not stay empty.
                                  if (text.zh.empty()) text.zh = text.en; // the text exists only in English
                              });
    CheckedField::Replace(record.fields, "_id",
                          [](const Zorvan::Field& plain, const Data& from, void* owner, ReadContext& context) {
                              plain.Read(from, owner, context);
                              CheckId(*static_cast<CultureText*>(owner));
                          });
    record.Short([](const Data& from, CultureText& to) {
        if (!from.IsText()) return false;
        to = CultureText(from.AsText());
        // This way does not pass through the field _id, whose reader would check the id.
        CheckId(to);
        return true;
    });
}

bool CultureText::IsEnglish() { return ShowsEnglish(); }
void CultureText::SetEnglish(bool value) { ShowsEnglish() = value; }

StringTableList* CultureText::GetStaticStringTables() {
    constexpr std::string_view file = "text/texts.json";
    if (!staticStringTableList && Assets::Exists(file)) {
        staticStringTableList = Assets::Load<StringTableList>(file);
        // A list given to SetStaticStringTables is returned as it is, so its texts must have been
        // collected already.
        if (staticStringTableList) staticStringTableList->Load();
    }
    return staticStringTableList;
}

const std::string& CultureText::GetText() const {
    const StringTableList* tables = id.empty() ? nullptr : GetStaticStringTables();
    // The row that is found has an id itself, so calling its GetText would look it up again
    // without end.
    return (tables ? tables->GetText(id) : *this).GetCurrentCultureSource();
}

std::string CultureText::Fill(const std::vector<FormatArgument>& arguments) const {
    try {
        return FormatList(GetText(), arguments);
    } catch (const FormatError&) {
        ReportText(GetText(), Concat("expected placeholders for no more than ", arguments.size(), " values"));
        return GetText();
    }
}

int CultureText::GetArgCount() const {
    if (argCount >= 0) return argCount;
    // The highest index counts: "{0} of {2:0.#}" needs 3 arguments. Doubled braces as in "{{0}}"
    // do not match.
    static const Pattern placeholder(R"((?<!\{)\{([0-9]+).*?\}(?!}))");
    argCount = 0;
    for (const Pattern::Match& match : placeholder.FindAll(GetText()))
        argCount = std::max(argCount, std::atoi(match.groups[1].c_str()) + 1);
    return argCount;
}

} // namespace Zorvan::Runtime
