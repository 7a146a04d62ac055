#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <typeinfo>

#include "engine/net/HttpClient.h"
#include "engine/storage/JsonShape.h"
#include "service/core/ApiException.h"

namespace Quorlimend::Services::Core {

/// The base of all clients of the server's HTTP API. It sends a request, checks the status and reads the reply, so a
/// client consists only of its endpoints and records:
///
///     Task<Rank> RankClient::GetAsync(const RankRequest& body, CancellationToken cancellation) const {
///         return Send<Rank>("POST", "/Rank/Get", body, cancellation);
///     }
///
/// Only status 200 is a success; every other outcome fails the task with an ApiException. Tasks end on a background
/// thread and may outlive their client. The service headers and the time limit belong to the shared HTTP client.
class ServiceClient {
public:
    template<class T> struct ObjectResponseResult {
        /// The parsed reply. Empty if the body is empty or null.
        std::optional<T> Object;
        /// Always empty, because a reply may hold secrets and this text would end up in exceptions.
        std::string Text;
    };

    /// The start of every request's address. If empty, the HTTP client's base address is used.
    std::string BaseUrl;
    Zorvan::JsonStyle JsonSerializerSettings;
    /// If true, request bodies of 800 characters or more are sent gzipped.
    bool EnableRequestCompression = false;

    ServiceClient(std::string baseUrl, std::shared_ptr<Zorvan::HttpClient> httpClient);
    virtual ~ServiceClient() = default;

    const std::shared_ptr<Zorvan::HttpClient>& GetHttpClient() const { return httpClient; }

    /// Parses the body of the response as JSON for a T. Fails with an ApiException if the body is incomplete or
    /// malformed.
    template<class T>
    static Zorvan::Task<ObjectResponseResult<T>> ReadObjectResponseAsync(Zorvan::HttpResponse response,
                                                                         Zorvan::JsonStyle style);
    static bool ContentIsGzipEncoded(const Zorvan::HttpHeaders& headers);
    static Zorvan::Bytes Compress(std::string_view text);
    /// Returns the value as text for the query part of a web address. Special characters are not escaped.
    template<class T> static std::string ConvertToString(const T& value);

protected:
    /// Sends a request without a body. If Reply is void, the body of the answer is ignored.
    template<class Reply> Zorvan::Task<Reply> Send(std::string_view method, std::string_view path,
                                                   Zorvan::CancellationToken cancellation) const {
        return Finish<Reply>(Exchange({method, path, nullptr, !std::is_void_v<Reply>}, std::move(cancellation)),
                             JsonSerializerSettings);
    }
    template<class Reply, class Body> Zorvan::Task<Reply> Send(std::string_view method, std::string_view path,
                                                               const Body& body,
                                                               Zorvan::CancellationToken cancellation) const {
        const auto source = Zorvan::JsonSource::Of(body);
        return Finish<Reply>(Exchange({method, path, &source, !std::is_void_v<Reply>}, std::move(cancellation)),
                             JsonSerializerSettings);
    }

    /// Called with each request before it is sent, so that subclasses can check or change it. If this throws, the task
    /// fails.
    virtual void PrepareRequest(Zorvan::HttpRequest& request) const {}
    /// If set, this function is called with every answer before the status is checked. It is a plain function pointer,
    /// because it runs on a background thread and may be called after the client was destroyed.
    void (*ProcessResponse)(const Zorvan::HttpResponse& response) = nullptr;

private:
    struct Operation {
        std::string_view method, path;
        /// The record to send as JSON, or null.
        const Zorvan::JsonSource* body;
        bool hasReply;
    };

    std::shared_ptr<Zorvan::HttpClient> httpClient;

    Zorvan::HttpRequest MakeRequest(const Operation& operation) const;
    /// Sends a request and returns the answer once its headers have arrived. Fails unless the status is 200.
    Zorvan::Task<Zorvan::HttpResponse> Exchange(const Operation& operation,
                                                Zorvan::CancellationToken cancellation) const;
    static Zorvan::Task<Zorvan::HttpResponse> CheckStatus(Zorvan::Task<Zorvan::HttpResponse> sent,
                                                          Zorvan::JsonStyle style,
                                                          void (*process)(const Zorvan::HttpResponse&));
    static Zorvan::Task<std::string> ReadBody(Zorvan::HttpResponse response);
    static void Decode(const Zorvan::HttpResponse& response, const std::string& body, Zorvan::JsonTarget into,
                       const Zorvan::JsonStyle& style, const std::type_info& type);
    static ApiException MakeNullReplyError(const Zorvan::HttpResponse& response, const std::string& text);

    template<class Reply>
    static Zorvan::Task<Reply> Finish(Zorvan::Task<Zorvan::HttpResponse> exchange, Zorvan::JsonStyle style);
};

template<class T> Zorvan::Task<ServiceClient::ObjectResponseResult<T>> ServiceClient::ReadObjectResponseAsync(
    Zorvan::HttpResponse response, Zorvan::JsonStyle style) {
    const std::string body = co_await ReadBody(response).OnAnyThread();
    ObjectResponseResult<T> result;
    Decode(response, body, Zorvan::JsonTarget::Of(result.Object), style, typeid(T));
    co_return result;
}

template<class Reply>
Zorvan::Task<Reply> ServiceClient::Finish(Zorvan::Task<Zorvan::HttpResponse> exchange, Zorvan::JsonStyle style) {
    const Zorvan::HttpResponse response = co_await exchange.OnAnyThread();
    if constexpr (!std::is_void_v<Reply>) {
        auto reply = co_await ReadObjectResponseAsync<Reply>(response, style).OnAnyThread();
        if (!reply.Object) throw MakeNullReplyError(response, reply.Text);
        co_return std::move(*reply.Object);
    }
}

template<class T> std::string ServiceClient::ConvertToString(const T& value) {
    if constexpr (std::is_convertible_v<T, std::string_view>) {
        return std::string(value);
    } else if constexpr (requires { *value; }) {
        return value ? ConvertToString(*value) : "";
    } else if constexpr (std::is_enum_v<T>) {
        return std::to_string(static_cast<std::int64_t>(value));
    } else if constexpr (std::is_same_v<T, bool>) {
        return value ? "true" : "false";
    } else if constexpr (std::is_same_v<T, Zorvan::Bytes>) {
        return Zorvan::ToBase64(value);
    } else if constexpr (requires { value.begin(); }) {
        std::string list;
        for (const auto& item : value) list += "," + ConvertToString(item);
        return list.erase(0, 1);
    } else {
        return Zorvan::Concat(value);
    }
}

} // namespace Quorlimend::Services::Core
