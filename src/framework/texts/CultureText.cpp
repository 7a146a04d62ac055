#include "framework/texts/CultureText.h"

#include <algorithm>
#include <cstdlib>

#include "engine/core/Values.h"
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

const std::string& CultureText::GetText() const {
    return staticStringTableList && !id.empty() ? staticStringTableList->GetText(id).zh : zh;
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
