/*
 * Finds an endpoint by path and then by method, and calls it through the wrapper it was added
 * with. Add wraps it in a transaction that is repeated until the password hashes it asks for are
 * made. AddFixed only turns a Refusal into its answer.
 */
#include "backend/api/Api.h"

namespace Zorvan::Backend {

namespace {

// Inside a transaction this makes a Refusal look like a normal return, so what was written is
// stored. A Missing passes through and undoes it.
Answer Ask(const Api::Endpoint& endpoint, const ApiCall& call) {
    try {
        return endpoint(call);
    } catch (const Refusal& refusal) {
        return refusal.ToAnswer();
    }
}

} // namespace

void Api::AddFixed(const std::string& method, const std::string& path, Endpoint endpoint) {
    endpoints[path][method] = [endpoint = std::move(endpoint)](const ApiCall& call) { return Ask(endpoint, call); };
}

void Api::Add(const std::string& method, const std::string& path, Endpoint endpoint) {
    endpoints[path][method] = [this, endpoint = std::move(endpoint)](const ApiCall& call) {
        return ServeInTransaction(endpoint, call);
    };
}

Answer Api::ServeInTransaction(const Endpoint& endpoint, const ApiCall& call) {
    for (;;) {
        // A repeated run queues its actions again, so those of the undone run must go.
        call.afterwards.clear();
        try {
            const Answer answer = database.InTransaction([&] { return Ask(endpoint, call); });
            for (const std::function<void()>& action : call.afterwards) action();
            return answer;
        } catch (const PasswordHashes::Missing&) {
            try {
                // The transaction is over by now, and the hash stays in the call for the next
                // round. An endpoint that checks one password and hashes another may thus take
                // three rounds.
                call.passwords.MakeMissing(hasher);
            } catch (const TaskCancelled&) {
                return {.status = 503};
            }
        }
    }
}

std::optional<Answer> Api::Serve(const Request& request) {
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
    return endpoint->second(ApiCall(request));
}

} // namespace Zorvan::Backend
