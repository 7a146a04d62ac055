#include "service/transport/IPUtil.h"

#include <charconv>
#include <stdexcept>

#include <arpa/inet.h>
#include <netdb.h>

#include "engine/core/Text.h"

namespace Quorlimend::Utils {

IP_Port IPUtil::ParseToIP_Port(const std::optional<std::string>& data) {
    const std::vector<std::string> parts = Zorvan::Split(data.value_or(""), ':');
    if (parts.size() != 2) return {};
    const std::optional<std::uint16_t> port = ParsePort(parts[1]);
    return port ? IP_Port(parts[0], *port) : IP_Port();
}

std::optional<std::uint16_t> IPUtil::ParsePort(std::string_view text) {
    text = Zorvan::Trim(text);
    std::uint16_t port = 0;
    const char* const end = text.data() + text.size();
    const auto [read, error] = std::from_chars(text.data(), end, port);
    if (error != std::errc() || read != end) return std::nullopt;
    return port;
}

bool IPUtil::IsAddress(const std::string& host) {
    in6_addr unused;
    return inet_pton(AF_INET, host.c_str(), &unused) == 1 || inet_pton(AF_INET6, host.c_str(), &unused) == 1;
}

std::string IPUtil::GetHostAddresses(const std::string& hostNameOrAddress) {
    addrinfo hints{}, *list = nullptr;
    hints.ai_socktype = SOCK_STREAM;
    if (const int error = getaddrinfo(hostNameOrAddress.c_str(), nullptr, &hints, &list)) {
        throw std::runtime_error(Zorvan::Concat("no address of ", hostNameOrAddress, ": ", gai_strerror(error)));
    }
    std::string address;
    for (const addrinfo* entry = list; entry && address.empty(); entry = entry->ai_next) {
        if (entry->ai_family != AF_INET) continue;
        char text[INET_ADDRSTRLEN] = "";
        inet_ntop(AF_INET, &reinterpret_cast<const sockaddr_in*>(entry->ai_addr)->sin_addr, text, sizeof text);
        address = text;
    }
    freeaddrinfo(list);
    return address;
}

std::string IPUtil::ToString(const IP_Port& pair) {
    return Zorvan::Concat("(", pair.first.value_or(""), ", ", pair.second, ")");
}

} // namespace Quorlimend::Utils
