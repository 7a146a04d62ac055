#pragma once

#include <exception>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <type_traits>
#include <utility>

#include "engine/storage/JsonShape.h"
#include "engine/tasks/Task.h"

namespace Quorlimend::Services::Core {

/// Returns the text of an error: a record with ToString, an exception, an enumeration or a plain value.
template<class E> std::string ErrorToText(const E& error) {
    if constexpr (requires { *error; })
        return error ? ErrorToText(*error) : "unknown error";
    else if constexpr (requires { error.ToString(); })
        return error.ToString();
    else if constexpr (std::is_base_of_v<std::exception, E>)
        return error.what();
    else if constexpr (std::is_enum_v<E>)
        return Zorvan::Detail::NameOfValue(error);
    else
        return Zorvan::Concat(error);
}

/// Says why a call to the service failed. T is the enumeration of that call's errors.
template<class T> struct Failure {
    T Error{};
    std::string Description{};
    std::optional<std::map<std::string, std::string>> Details{};
    /// The exception that caused the failure, or null.
    std::exception_ptr Exception{};

    std::string ToString() const {
        return "Failure: " + ErrorToText(Error) + "\r\n" + (Exception ? Zorvan::GetErrorText(Exception) + "\r\n" : "");
    }
};

/// The outcome of a service call: Data if it succeeded, otherwise Error. The service layer returns this instead of
/// throwing.
template<class T, class TE> class Result {
public:
    /// Thrown by Unwrap if the call failed.
    class ResultException : public std::runtime_error {
    public:
        explicit ResultException(TE error) : std::runtime_error(ErrorToText(error)), Error(std::move(error)) {}
        TE Error;
    };

    TE Error{};
    T Data{};

    static Result Ok(T data) {
        Result result;
        result.ok = true;
        result.Data = std::move(data);
        return result;
    }
    static Result Err(TE error) {
        Result result;
        result.Error = std::move(error);
        return result;
    }

    bool IsOk() const { return ok; }
    /// Returns Data, or defaultValue if the call failed. The game never calls this.
    T UnwrapOr(T defaultValue) const { return ok ? Data : defaultValue; }
    T Unwrap() const {
        if (!ok) throw ResultException(Error);
        return Data;
    }
    /// Converts Data with the function and returns the new result. If this result is a failure, returns the same error
    /// and does not call the function.
    template<class Function> auto Map(Function function) const {
        using Mapped = Result<std::decay_t<std::invoke_result_t<Function&, const T&>>, TE>;
        return ok ? Mapped::Ok(function(Data)) : Mapped::Err(Error);
    }

private:
    bool ok = false;
};

/// Another name for Result. Nothing uses it.
template<class T, class TE> using IResult = Result<T, TE>;

/// Waits for a request and returns its result. If the request throws a TE, returns a failed result with this exception.
/// Any other exception fails the task. The game never calls this.
template<class TE, class T> Zorvan::Task<Result<T, std::optional<TE>>> FromHttpRequest(Zorvan::Task<T> request) {
    using Outcome = Result<T, std::optional<TE>>;
    try {
        co_return Outcome::Ok(co_await request);
    } catch (const TE& error) {
        co_return Outcome::Err(error);
    }
}

} // namespace Quorlimend::Services::Core
