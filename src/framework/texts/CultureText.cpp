#include "framework/texts/CultureText.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/Values.h"
#include "engine/platform/Culture.h"
#include "framework/texts/StringTableList.h"

namespace Zorvan::Runtime {

const CultureText CultureText::noneText("", "<Zh/None>", "<En/None>");
const CultureText CultureText::emptyText;

void CultureText::Describe(RecordBuilder<CultureText>& record) {
    record.Field("_id", &CultureText::id).Field("zh", &CultureText::zh).Field("en", &CultureText::en);
    record.Field("_argCount", &CultureText::argCount);
    record.Short([](const Data& from, CultureText& to) {
        if (from.IsText()) to = CultureText(from.AsText());
        return from.IsText();
    });
}

namespace {

bool& ShowsEnglish() {
    static bool isEnglish = Culture::OfMachine().GetLanguage() != "zh";
    return isEnglish;
}

} // namespace

bool CultureText::IsEnglish() { return ShowsEnglish(); }
void CultureText::SetEnglish(bool value) { ShowsEnglish() = value; }

StringTableList* CultureText::GetStaticStringTables() {
    constexpr std::string_view file = "text/texts.json";
    if (!staticStringTableList && Assets::Exists(file)) {
        staticStringTableList = Assets::Load<StringTableList>(file);
        if (staticStringTableList) staticStringTableList->Load();
    }
    return staticStringTableList;
}

const std::string& CultureText::GetText() const {
    const StringTableList* tables = id.empty() ? nullptr : GetStaticStringTables();
    return (tables ? tables->GetText(id) : *this).GetCurrentCultureSource();
}

std::string CultureText::Fill(const std::vector<FormatArgument>& arguments) const {
    try {
        return FormatList(GetText(), arguments);
    } catch (const FormatError&) {
        return GetText();
    }
}

int CultureText::GetArgCount() const {
    if (argCount >= 0) return argCount;
    static const Pattern placeholder(R"((?<!\{)\{([0-9]+).*?\}(?!}))");
    argCount = 0;
    for (const Pattern::Match& match : placeholder.FindAll(GetText()))
        argCount = std::max(argCount, std::atoi(match.groups[1].c_str()) + 1);
    return argCount;
}

} // namespace Zorvan::Runtime
