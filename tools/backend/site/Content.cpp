/*
 * Answers from a fresh parse of the owner's file, so edits count without a restart. Get fetches a
 * member, GetLike adds a test of its kind, and the announcements and switches build on that. Fail
 * turns a wrong shape into an error with the file and line.
 */
#include "backend/site/Content.h"

#include "engine/core/Text.h"

namespace Zorvan::Backend {

Data Content::Get(std::string_view name, const Data& substitute) const {
    const Data content = Data::ParseFile(file);
    if (!content.IsRecord()) Fail("the file", content, "a record");
    return content[name].IsNone() ? substitute : content[name];
}

// With texts for en and de, in this order, a request for fr gets the en one.
std::string Content::Translate(const Data& text, std::string_view language) {
    if (!text.IsRecord() || text.GetMembers().empty()) return text.AsText();
    return (text[language].IsNone() ? text.GetMembers().front().second : text[language]).AsText();
}

Data Content::GetLike(std::string_view name, const Data& empty) const {
    Data member = Get(name, empty);
    // The empty value is both the default and the sample of the expected kind, so a missing member
    // passes.
    if (member.GetKind() != empty.GetKind()) Fail(name, member, empty.Describe());
    return member;
}

Data Content::GetAnnouncements(std::string_view language) const {
    static const Pattern guid(R"(\A[0-9a-fA-F]{8}(-[0-9a-fA-F]{4}){3}-[0-9a-fA-F]{12}\z)");
    Data announcements = GetLike("announcements", Data::List());
    for (Data& announcement : announcements.GetItems()) {
        // One id of another form would cost the game all announcements.
        const Data* id = announcement.Find("id");
        if (id && !guid.IsMatch(id->AsText())) Fail("an announcement's id", *id, "a GUID");
        // This changes only the parsed copy, in which the game finds one plain text per field.
        for (const char* text : {"title", "payload"})
            if (announcement.Find(text)) announcement.Set(text, Translate(announcement[text], language));
    }
    return announcements;
}

Content::Switch Content::GetSwitch(std::string_view flagName, std::string_view messageName,
                                   std::string_view language) const {
    const Data distro = GetRecord("distro");
    const Data& flag = distro[flagName];
    // A missing flag means open, but "false" in quotes is an error instead of a guess.
    if (!flag.IsNone() && !flag.IsBool()) Fail(flagName, flag, "true or false");
    return {flag.IsNone() || flag.AsBool(), Translate(distro[messageName], language)};
}

void Content::Fail(std::string_view name, const Data& found, std::string_view expected) const {
    throw DataError(Concat(file, ":", found.GetLine(), ": ", name, " is ", found.Describe(), ", expected ", expected),
                    found.GetLine());
}

} // namespace Zorvan::Backend
