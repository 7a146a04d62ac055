#include "service/transport/RPCClient.h"

#include <istream>
#include <iterator>
#include <limits>

#include <arpa/inet.h>

#include "engine/core/Text.h"
#include "engine/net/HttpClient.h"
#include "engine/net/WebAddress.h"
#include "engine/net/WebRequest.h"
#include "engine/tasks/ThreadPool.h"
#include "service/common/ServiceSettings.h"
#include "service/transport/IPUtil.h"

namespace Quorlimend::RPC {

using Utils::IPUtil;
using Zorvan::Concat;
using Zorvan::HttpClient;
using Zorvan::Split;
using Zorvan::Task;
using Zorvan::Trim;
using Zorvan::WebAddress;

std::string RPCClient::GlobalProxy;
std::string RPCClient::Builder::DefaultResolveURL;

namespace {

/// Returns the HTTPS address that belongs to an HTTP address: its port is higher by 10000, modulo 65536. Returns
/// nothing if the address has no valid port.
std::optional<std::string> ToHttpsAddress(const std::string& address) {
    constexpr int portOffset = 10000;
    const std::vector<std::string> parts = Split(address, ':');
    if (parts.size() < 2) return std::nullopt;
    const std::optional<std::uint16_t> port = IPUtil::ParsePort(parts[1]);
    if (!port) return std::nullopt;
    return Concat(parts[0], ":", static_cast<std::uint16_t>(*port + portOffset));
}

/// Returns the time limit for the transport in milliseconds, which is one less than timeout. For 1 ms that is 0, which
/// means no limit.
std::int32_t ToTransportLimit(std::chrono::milliseconds timeout) {
    constexpr std::int64_t longest = std::numeric_limits<std::int32_t>::max();
    if (timeout == RPCClient::InfiniteTimeSpan) return longest;
    return static_cast<std::int32_t>(std::clamp<std::int64_t>(timeout.count() - 1, 0, longest));
}

std::runtime_error MissingTransport() {
    return std::runtime_error("the RPC client has no transport: the address of its server is not known");
}

} // namespace

Task<std::string> RPCClient::CallText(TransportTask transport, std::string api, std::string json,
                                      std::chrono::milliseconds timeout) {
    const std::shared_ptr<RPCTransport> way = co_await transport.OnAnyThread();
    if (!way) throw MissingTransport();
    const ReplyStream reply = co_await way->Call(api, json, ToTransportLimit(timeout)).OnAnyThread();
    if (!reply) co_return "";
    co_return Zorvan::ToText(Zorvan::AsBytes(std::string(std::istreambuf_iterator<char>(*reply), {})));
}

std::shared_ptr<HttpClient> RPCClient::AsHttpClient() const {
    const auto way = std::dynamic_pointer_cast<HttpRPCTransport>(transport.GetResult());
    if (!way) throw MissingTransport();
    return way->GetInternalClient();
}

void RPCClient::InstallGlobalStrictQuorlimendCertificateValidation() {
    Zorvan::ServerTrust::SetCallback(GetStrictQuorlimendCertificateValidationCallback());
}

const Zorvan::CertificateCallback& RPCClient::GetStrictQuorlimendCertificateValidationCallback() {
    static const Zorvan::CertificateCallback callback = &CertificatePolicy::IsAccepted;
    return callback;
}

std::string RPCClient::Builder::GetResolveBase() const {
    if (!resolveURL.empty()) return resolveURL;
    return DefaultResolveURL.empty() ? Zorvan::ServiceSettings::Get("resolveURL").AsText() : DefaultResolveURL;
}

Task<std::optional<std::string>> RPCClient::Builder::ResolveServerAddress() const {
    const std::string url = GetResolveBase() + "/addr?game=" + game;
    const bool isHttps = transportType == TransportType::Https;
    return Zorvan::ThreadPool::Run([url, isHttps]() -> std::optional<std::string> {
        try {
            const std::string address = Zorvan::FetchText(url);
            return isHttps ? ToHttpsAddress(address) : address;
        } catch (const std::exception&) {
            return std::nullopt;
        }
    });
}

RPCClient::TransportTask RPCClient::Builder::MakeTransport(Builder builder) {
    std::optional<std::string> address = builder.serverOverride;
    if (!address) address = co_await builder.ResolveServerAddress().OnAnyThread();
    if (!address || Trim(*address).empty()) co_return nullptr;

    const bool isHttps = builder.transportType == TransportType::Https;
    const std::string url = Concat(isHttps ? "https://" : "http://", *address, "/");
    auto transport =
        std::make_shared<HttpRPCTransport>(url, builder.proxy, builder.useSafeDNS, builder.certificateValidationPolicy);
    transport->SetCustomHeaders(builder.customHeaders);
    if (isHttps && IsValidIPv4Endpoint(*address)) {
        transport->SetOverrideHost(WebAddress::Parse(builder.GetResolveBase()).host);
    }
    co_return transport;
}

bool RPCClient::Builder::IsValidIPv4Endpoint(const std::string& ipString) {
    const std::vector<std::string> parts = Split(ipString, ':');
    if (parts.size() > 2 || (parts.size() == 2 && !IPUtil::ParsePort(parts[1]))) return false;
    in_addr unused;
    return inet_pton(AF_INET, parts[0].c_str(), &unused) == 1;
}

} // namespace Quorlimend::RPC
