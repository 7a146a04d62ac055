/*
 * Reads the token and the JSON body of a request, and builds the JSON of answers and refusals; a
 * missing header or a broken body becomes an empty value here, not an error, and the endpoints
 * decide what to refuse.
 */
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

ApiCall::ApiCall(const Request& request) : request(request), body(ParseSecret(request.body)) {}

std::string ApiCall::GetToken() const {
    constexpr std::string_view scheme = "bearer ";
    const std::string header = request.GetHeader("Authorization");
    // Only the comparison ignores case. The token is cut from the header as it came, so "BEARER
    // AbC" gives "AbC".
    return ToLower(header).starts_with(scheme) ? header.substr(scheme.size()) : "";
}

Data ParseSecret(const std::string& json) {
    try {
        return json.empty() ? Data() : Data::Parse(json);
    } catch (const DataError&) {
        return {}; // The error is not logged, since it quotes the text.
    }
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
