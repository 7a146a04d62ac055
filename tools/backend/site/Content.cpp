#include "backend/site/Content.h"

#include "engine/core/Text.h"

namespace Zorvan::Backend {

Data Content::Get(std::string_view name, const Data& substitute) const {
    const Data content = Data::ParseFile(file);
    if (!content.IsRecord()) Fail("the file", content, "a record");
    return content[name].IsNone() ? substitute : content[name];
}

std::string Content::Translate(const Data& text, std::string_view language) {
    if (!text.IsRecord() || text.GetMembers().empty()) return text.AsText();
    return (text[language].IsNone() ? text.GetMembers().front().second : text[language]).AsText();
}

Data Content::GetLike(std::string_view name, const Data& empty) const {
    Data member = Get(name, empty);
    if (member.GetKind() != empty.GetKind()) Fail(name, member, empty.Describe());
    return member;
}

Content::Switch Content::GetSwitch(std::string_view flagName, std::string_view messageName) const {
    const Data distro = GetRecord("distro");
    const Data& flag = distro[flagName];
    if (!flag.IsNone() && !flag.IsBool()) Fail(flagName, flag, "true or false");
    return {flag.IsNone() || flag.AsBool(), distro[messageName].AsText()};
}

void Content::Fail(std::string_view name, const Data& found, std::string_view expected) const {
    throw DataError(Concat(file, ":", found.GetLine(), ": ", name, " is ", found.Describe(), ", expected ", expected),
                    found.GetLine());
}

} // namespace Zorvan::Backend
