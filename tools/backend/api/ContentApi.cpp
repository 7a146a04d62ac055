/*
 * Answers from the content, the clock and the caller's language, without asking who calls. The
 * endpoints are added with AddFixed, so they run outside any transaction and must not touch the
 * database. They read the content anew on each call and keep nothing between calls.
 */
#include "backend/api/ContentApi.h"

#include "backend/store/Clock.h"

namespace Zorvan::Backend {

namespace {

Data DescribeDistro(const Content& content, const std::string& language) {
    const Content::Switch login = content.GetLogin(language), registration = content.GetRegistration(language);
    return MakeRecord({{"allowLogin", login.isOpen},
                       {"loginDenyMessage", login.denyMessage},
                       {"allowNewPlayer", registration.isOpen},
                       {"newPlayerDenyMessage", registration.denyMessage}});
}

/// Returns the agreement document in a language, with the address of a page in place of each text.
Data DescribeAgreements(const Content& content, const Pages& pages, const std::string& language) {
    Data document = content.GetRecord("agreement");
    Data list = Data::List();
    for (const Data& agreement : document["agreements"].GetItems()) {
        // An agreement's own address wins over the built-in page. The list's size so far is the
        // index of this agreement, so the third one asks for page 2.
        const std::string url = agreement.Find("url") ? Content::Translate(agreement["url"], language)
                                                      : pages.GetAgreementAddress(list.GetItems().size(), language);
        list.Append(MakeRecord({{"name", Content::Translate(agreement["name"], language)},
                                {"url", url},
                                {"isAuthorized", agreement["isAuthorized"].AsBool()}}));
    }
    // The new list goes in only now, since the loop above goes through the old one.
    document.Set("agreements", list);
    return document;
}

// The address must be there, but it does not choose anything: the same record answers every
// address.
Data FindQuestionnaire(const ApiCall& call, const Content& content) {
    if (call["url"].AsText().empty()) throw Refusal(ApiError::InvalidInput, "expected the questionnaire's address");
    return content.GetRecord("questionnaire");
}

} // namespace

void AddContentEndpoints(Api& api, const Content& content, const Pages& pages) {
    api.AddFixed("GET", "/Time/UtcNow", [](const ApiCall&) {
        return AnswerJson(MakeRecord({{"time", std::to_string(GetUnixMilliseconds())}}));
    });
    api.AddFixed("POST", "/Distro/Setting",
                 [&](const ApiCall& call) { return AnswerJson(DescribeDistro(content, call.GetLanguage())); });
    api.AddFixed("GET", "/Announcement/Announcements",
                 [&](const ApiCall& call) { return AnswerJson(content.GetAnnouncements(call.GetLanguage())); });
    // These lambdas outlive the function. They may use content and pages, which refer to the
    // caller's objects, but a local such as the loop's method would be gone by the time of a call.
    for (const char* method : {"GET", "POST"})
        api.AddFixed(method, "/Agreement/Agreements", [&](const ApiCall& call) {
            return AnswerJson(DescribeAgreements(content, pages, call.GetLanguage()));
        });
    api.AddFixed("POST", "/Configurator/Configurations", [&](const ApiCall&) {
        // The configurations are a JSON text within the JSON answer, so whoever reads them has to
        // parse twice.
        return AnswerJson(MakeRecord({{"configurations", content.Get("configurations", Data::Record()).ToJson()}}));
    });
    api.AddFixed("POST", "/Questionnaire/GetByUrl", [&](const ApiCall& call) {
        // The text must be copied, as the record it comes from is a temporary that ends with this
        // statement.
        const std::string url = FindQuestionnaire(call, content)["url"].AsText();
        return AnswerJson(MakeRecord({{"url", url.empty() ? pages.GetQuestionnaireAddress() : url}}));
    });
    api.AddFixed("POST", "/Questionnaire/AnswerStatus", [&](const ApiCall& call) {
        return AnswerJson(MakeRecord({{"answered", FindQuestionnaire(call, content)["answered"].AsBool()}}));
    });
}

} // namespace Zorvan::Backend
