/*
 * Builds the RPC client from an endpoint address, and sorts the exceptions that the header's Await
 * catches: a time-out becomes Cancelled, and the rest become UnexpectedError.
 */
#include "service/core/QuorlimendSdkHttpClient.h"

#include "engine/core/Log.h"
#include "engine/net/WebAddress.h"
#include "service/core/ApiException.h"

namespace Quorlimend::Services::Core {

namespace {

RPC::RPCClient BuildRpcClient(const std::string& endpoint, bool enableCustomDNSResolver, std::uint16_t port) {
    const auto address = Zorvan::WebAddress::Parse(endpoint);
    // A colon in the host marks an IPv6 address. The brackets keep its own colons apart from the
    // one before the port: host ::1 with port 8080 becomes [::1]:8080, and example.com stays as it
    // is. With port 0 no suffix is added.
    const bool isIPv6 = address.host.find(':') != std::string::npos;
    std::string server = isIPv6 ? "[" + address.host + "]" : address.host;
    if (port != 0) server += Zorvan::Concat(":", port);

    RPC::RPCClient::Builder builder;
    builder.WithServerOverride(server).WithSafeDNSResolver(enableCustomDNSResolver);
    if (address.IsSecure()) builder.WithHttpsTransport();
    return builder.Build();
}

} // namespace

QuorlimendSdkHttpClient::QuorlimendSdkHttpClient(const std::string& endpoint, bool enableCustomDNSResolver,
                                                 std::uint16_t port)
    : Client(BuildRpcClient(endpoint, enableCustomDNSResolver, port)) {}

std::int32_t QuorlimendSdkHttpClient::ReportLocalFailure(const std::exception_ptr& error) {
    if (ApiException::RecognizeLocalException(error) == CommonErrorCodes::NETWORK_TIMEOUT) return Cancelled;
    Zorvan::Log::Error("SdkClient.Post(): ", Zorvan::GetErrorText(error));
    return UnexpectedError;
}

} // namespace Quorlimend::Services::Core
