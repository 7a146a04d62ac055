/*
 * Gives names to HTTP statuses and offers a response's body as bytes, as text or as a stream. The
 * reading functions pass on to the shared HttpBody, so copies of a response read from the same
 * one.
 */
#include "engine/net/HttpResponse.h"

#include "engine/net/HttpBody.h"

namespace Zorvan {

std::string GetStatusName(int status) {
    // Built once, on the first call. The language makes this initialization safe for several
    // threads.
    static const std::unordered_map<int, const char*> names = {
        {100, "Continue"},
        {101, "SwitchingProtocols"},
        {200, "OK"},
        {201, "Created"},
        {202, "Accepted"},
        {203, "NonAuthoritativeInformation"},
        {204, "NoContent"},
        {205, "ResetContent"},
        {206, "PartialContent"},
        {300, "MultipleChoices"},
        {301, "MovedPermanently"},
        {302, "Found"},
        {303, "SeeOther"},
        {304, "NotModified"},
        {305, "UseProxy"},
        {307, "TemporaryRedirect"},
        {308, "PermanentRedirect"},
        {400, "BadRequest"},
        {401, "Unauthorized"},
        {402, "PaymentRequired"},
        {403, "Forbidden"},
        {404, "NotFound"},
        {405, "MethodNotAllowed"},
        {406, "NotAcceptable"},
        {407, "ProxyAuthenticationRequired"},
        {408, "RequestTimeout"},
        {409, "Conflict"},
        {410, "Gone"},
        {411, "LengthRequired"},
        {412, "PreconditionFailed"},
        {413, "RequestEntityTooLarge"},
        {414, "RequestUriTooLong"},
        {415, "UnsupportedMediaType"},
        {416, "RequestedRangeNotSatisfiable"},
        {417, "ExpectationFailed"},
        {422, "UnprocessableEntity"},
        {426, "UpgradeRequired"},
        {429, "TooManyRequests"},
        {500, "InternalServerError"},
        {501, "NotImplemented"},
        {502, "BadGateway"},
        {503, "ServiceUnavailable"},
        {504, "GatewayTimeout"},
        {505, "HttpVersionNotSupported"},
    };
    // For example, 404 gives "NotFound", while 418 has no entry and gives "418".
    const auto found = names.find(status);
    return found == names.end() ? std::to_string(status) : found->second;
}

Task<Bytes> HttpResponse::ReadBytes() const { return HttpBody::ReadAll(body); }

Task<std::string> HttpResponse::ReadText() const {
    // The parameter `body` keeps the body alive while the lambda waits, even if this response is destroyed.
    return [](std::shared_ptr<HttpBody> body) -> Task<std::string> {
        // The lambda captures nothing, because the lambda object is gone after the return
        // statement while its coroutine may still wait. Parameters are kept in the coroutine's own
        // frame.
        co_return ToText(co_await HttpBody::ReadAll(std::move(body)).OnAnyThread());
    }(body);
}

// The body must be set, since a default-constructed response holds a null pointer.
std::istream& HttpResponse::GetStream() const { return body->GetStream(); }

} // namespace Zorvan
