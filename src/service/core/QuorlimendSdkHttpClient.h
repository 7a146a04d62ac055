#pragma once

#include <chrono>
#include <cstdint>
#include <optional>
#include <string>

#include "engine/net/Network.h"
#include "service/transport/RPCClient.h"

namespace Quorlimend::Services::Core {

/// The JSON record that the server sends when it refuses a call of QuorlimendSdkHttpClient. T is the type of the error
/// code.
template<class T> struct HttpError {
    T errorCode{};
    std::string message{};
    bool ok = false;

    static void Describe(Zorvan::JsonMembers<HttpError>& json) {
        json.Member("errorCode", &HttpError::errorCode).Member("message", &HttpError::message);
        json.Member("ok", &HttpError::ok);
    }
};

/// The outcome of a QuorlimendSdkHttpClient call. E is a 32-bit integer or an enumeration of error codes.
template<class T, class E> struct HttpResult {
    bool Ok = false;
    E ErrorCode{};
    T Data{};
};

/// Owns the connection to the service endpoint. If a call fails, it returns the error in the HttpResult instead of
/// throwing.
class QuorlimendSdkHttpClient {
public:
    /// Error codes that this client sets itself. All other codes come from the server.
    static constexpr std::int32_t UnexpectedError = 10003, NetworkUnavailable = 10005, Cancelled = 10006,
                                  ServiceUnavailable = 10007;
    static constexpr std::chrono::seconds DefaultTimeLimit{15};

    RPC::RPCClient Client;

    /// Uses only the scheme and the host of the endpoint's address. Port 0 means the default port of the scheme. Throws
    /// std::invalid_argument if the endpoint is no web address.
    QuorlimendSdkHttpClient(const std::string& endpoint, bool enableCustomDNSResolver, std::uint16_t port = 0);

    /// Posts args as JSON and reads the reply. The path must begin with a slash, and ttl is the time limit. The game
    /// never calls this.
    template<class T, class E, class Args>
    Zorvan::Task<HttpResult<T, E>> Post(const std::string& path, const Args& args,
                                        std::chrono::milliseconds ttl = DefaultTimeLimit) const {
        if (!Zorvan::Network::IsReachable())
            return Zorvan::Task<HttpResult<T, E>>::FromResult(Fail<T, E>(NetworkUnavailable));
        return Await<T, E>(Client.CallRpc<T>(path.substr(1), args, ttl));
    }
    /// Calls the server's function with the given name. The game never calls this.
    template<class T, class E, class Args>
    Zorvan::Task<HttpResult<T, E>> CallFunction(const std::string& name, const Args& args) const {
        return Post<T, E>("/functions/" + name, args);
    }

    /// Reads the error record that the server has sent with a refusal. If the record is missing or malformed, logs an
    /// error and returns a record with the code UnexpectedError.
    template<class E> static HttpError<E> HandleWebException(const RPC::RPCHttpRequestException& refusal) {
        try {
            if (const auto error = Zorvan::FromJson<std::optional<HttpError<E>>>(refusal.GetData())) return *error;
            throw Zorvan::JsonShapeError("", "the refusal has no body");
        } catch (const Zorvan::JsonError&) {
            Zorvan::LogError(std::current_exception());
            return {static_cast<E>(UnexpectedError), "unexpected error", false};
        }
    }

private:
    /// Returns the error code for a call without a readable answer. Logs the failure, unless it was a time-out.
    static std::int32_t ReportLocalFailure(const std::exception_ptr& error);

    template<class T, class E, class Code> static HttpResult<T, E> Fail(Code code) {
        return {.ErrorCode = static_cast<E>(code)};
    }
    template<class T, class E> static Zorvan::Task<HttpResult<T, E>> Await(Zorvan::Task<T> call) {
        try {
            HttpResult<T, E> result;
            result.Data = co_await call.OnAnyThread();
            result.Ok = true;
            co_return result;
        } catch (const RPC::RPCHttpRequestException& refusal) {
            if (refusal.GetStatusCode() == 503) co_return Fail<T, E>(ServiceUnavailable);
            co_return Fail<T, E>(HandleWebException<E>(refusal).errorCode);
        } catch (...) {
            co_return Fail<T, E>(ReportLocalFailure(std::current_exception()));
        }
    }
};

} // namespace Quorlimend::Services::Core
