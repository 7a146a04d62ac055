#pragma once

#include <functional>
#include <initializer_list>
#include <string>
#include <string_view>
#include <vector>

#include "backend/accounts/PasswordHashes.h"
#include "backend/web/Message.h"
#include "engine/core/Data.h"

namespace Zorvan::Backend {

/// The error numbers of logins, and of all endpoints that have none of their own.
enum class ApiError {
    InvalidInput = 1,
    NotFound = 2,
    RateLimited = 33,
    Unauthenticated = 10001,
    Banned = 10004,
    LoginClosed = 10016,
    RegistrationClosed = 10017,
};

/// Thrown by an endpoint that turns a request down. What the endpoint has written until then is kept, so that a wrong
/// try counts: an endpoint checks everything before it makes its change.
struct Refusal {
    /// The error is a member of one of the enumerations of error numbers.
    template<class Error> Refusal(Error error, std::string message, int status = 400)
        : error(static_cast<int>(error)), message(std::move(message)), status(status) {}

    int error;
    std::string message; ///< It never repeats what the client has sent.
    int status;
    Data details = Data::Record();

    /// Adds a text that the game shows instead of its own; an empty one adds nothing.
    Refusal& Showing(const std::string& text);
    Answer ToAnswer() const;
};

/// A request to the JSON API.
class ApiCall {
public:
    mutable PasswordHashes passwords; ///< All that an endpoint may do with a password.
    /// What is left to do once the endpoint's changes are on the disk. If they cannot be stored, nothing of this is
    /// done.
    mutable std::vector<std::function<void()>> afterwards;

    explicit ApiCall(const Request& request);

    /// Returns a member of the body. A body that is no JSON record has no members, so an endpoint refuses it for what
    /// it lacks.
    const Data& operator[](std::string_view name) const { return body[name]; }
    /// Returns the bearer token, which may be anything; empty without one.
    std::string GetToken() const;
    std::string GetLanguage() const { return request.GetLanguage(); }

private:
    const Request& request;
    Data body;
};

/// Returns an empty value for a text that is no JSON.
Data ParseSecret(const std::string& json);
Data MakeRecord(std::initializer_list<Data::Member> members);
Answer AnswerJson(const Data& json, int status = 200);

} // namespace Zorvan::Backend
