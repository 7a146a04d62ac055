#include "backend/api/ApiCall.h"

#include "engine/core/Text.h"

namespace Zorvan::Backend {

Refusal& Refusal::Showing(const std::string& text) {
    if (!text.empty()) details.Set("localizedDetail", text);
    return *this;
}

Answer Refusal::ToAnswer() const {
    return AnswerJson(MakeRecord({{"error", error}, {"msg", message}, {"errordetails", details}}), status);
}

ApiCall::ApiCall(const Request& request) : request(request) {
    try {
        if (!request.body.empty()) body = Data::Parse(request.body);
    } catch (const DataError&) {
        // The error is not logged, since it quotes the body.
    }
}

std::string ApiCall::GetToken() const {
    constexpr std::string_view scheme = "bearer ";
    const std::string header = request.GetHeader("Authorization");
    return ToLower(header).starts_with(scheme) ? header.substr(scheme.size()) : "";
}

std::string ApiCall::GetLanguage() const {
    const std::string header = ToLower(request.GetHeader("Accept-Language"));
    const std::string language = header.substr(0, header.find_first_not_of("abcdefghijklmnopqrstuvwxyz"));
    return language.size() == 2 ? language : "en";
}

Data MakeRecord(std::initializer_list<Data::Member> members) {
    Data record = Data::Record();
    record.GetMembers().assign(members);
    return record;
}

Answer AnswerJson(const Data& json, int status) {
    return {.status = status, .body = json.ToJson(), .headers = {"Content-Type: application/json; charset=utf-8"}};
}

} // namespace Zorvan::Backend
