#include "backend/api/Api.h"

namespace Zorvan::Backend {

void Api::Add(const std::string& method, const std::string& path, Endpoint endpoint) {
    endpoints[path][method] = std::move(endpoint);
}

std::optional<Answer> Api::Serve(const Request& request) const {
    const std::string path = request.GetResource();
    if (path.starts_with("/functions/")) {
        // This back end has no functions. Their callers read an error body of another shape.
        const int notFound = static_cast<int>(ApiError::NotFound);
        return AnswerJson(MakeRecord({{"errorCode", notFound}, {"message", "no such function"}, {"ok", false}}), 404);
    }

    const auto methods = endpoints.find(path);
    if (methods == endpoints.end()) return std::nullopt;
    const auto endpoint = methods->second.find(request.method);
    if (endpoint == methods->second.end()) return Answer{.status = 405};
    try {
        return endpoint->second(ApiCall(request));
    } catch (const Refusal& refusal) {
        return refusal.ToAnswer();
    }
}

} // namespace Zorvan::Backend
