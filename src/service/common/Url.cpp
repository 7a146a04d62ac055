/*
 * Builds URL texts from a protocol, host, port, path and query parameters. ToString passes a copy
 * of the Url through the installed fixes, then appends the parameters that have a key and a value.
 * HttpsUrlFix is installed from the start and moves URLs to https, guided by ServiceSettings and
 * CommonConfig. The list of fixes is shared by all Urls and has no lock.
 */
#include "service/common/Url.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "service/common/CommonConfig.h"
#include "service/common/ServiceSettings.h"

namespace Quorlimend::Utils {

using Zorvan::Format;
using Zorvan::Log;

namespace {

std::vector<std::shared_ptr<IUrlFix>>& Fixes() {
    // Created on first use with the https fix in it. ClearUrlFix removes that one too, and it
    // doesn't come back by itself.
    static std::vector<std::shared_ptr<IUrlFix>> fixes{std::make_shared<HttpsUrlFix>()};
    return fixes;
}

} // namespace

Url Url::SetParam(std::optional<std::string> key, std::optional<std::string> value) {
    if (!key) {
        Log::Error(Format("构建{0}://{1}:{2}/{3}的时候参数的Key为空，对应value是{4}。", GetName(protocol), hostname,
                          port, path, value.value_or("")));
        return *this;
    }
    // Replacing a value keeps the parameter's place in the query. Setting it to null or an empty
    // text keeps the entry, but ToString leaves it out.
    const auto found = std::find_if(params->begin(), params->end(), [&](auto& param) { return param.first == *key; });
    if (found == params->end())
        params->emplace_back(std::move(*key), std::move(value));
    else
        found->second = std::move(value);
    return *this;
}

std::string Url::ToString() const {
    Url url = *this;
    // Each fix gets the result of the one before, so the order in which they were added matters.
    // Since they work on a copy, a second ToString doesn't shift the port again.
    for (const auto& fix : Fixes()) url = fix->FixUrl(url);

    std::string text = Format("{0}://{1}:{2}/{3}", GetName(url.protocol), url.hostname, url.port, url.path);
    if (url.params->empty()) return text;
    text += "?";
    for (const auto& [key, value] : *url.params) {
        if (key.empty() || !value || value->empty()) {
            Log::Warning(Format("组装到{0} 有空的参数 key：{1}，value：{2}。", text, key, value.value_or("")));
            continue;
        }
        text += key + "=" + EscapeUriData(*value) + "&";
    }
    // Removes the last "&", or the "?" if every parameter was skipped.
    text.pop_back();
    return text;
}

void Url::AddUrlFix(std::shared_ptr<IUrlFix> urlFix) {
    auto& fixes = Fixes();
    // Compares pointers, so adding the same object twice has no effect, while two objects of one
    // class both stay.
    if (std::find(fixes.begin(), fixes.end(), urlFix) == fixes.end()) fixes.push_back(std::move(urlFix));
}

void Url::RemoveUrlFix(const std::shared_ptr<IUrlFix>& urlFix) { std::erase(Fixes(), urlFix); }

void Url::ClearUrlFix() { Fixes().clear(); }

std::vector<std::string> HttpsUrlFix::GetHttpsHost() {
    std::vector<std::string> hosts;
    const Zorvan::Data listed = Zorvan::ServiceSettings::Get("httpsHosts");
    for (const Zorvan::Data& host : listed.GetItems()) hosts.push_back(host.AsText());
    return hosts;
}

Url HttpsUrlFix::FixUrl(Url url) {
    // Entries match as prefixes: "api." covers "api.example.com". A listed host gets https but
    // keeps its port, unlike the case below.
    for (const std::string& host : GetHttpsHost())
        if (url.GetHostname().starts_with(host)) return url.SetProtcol(Protocol::https);
    if (url.GetProtocol() != Protocol::http || !Common::CommonConfig::GetConfig().IsUseHttps()) return url;
    url.SetProtcol(Protocol::https);
    // The https port is expected 10,000 above the http one, so 8080 becomes 18080.
    return url.SetPort(static_cast<std::uint16_t>(url.GetPort() + 10'000));
}

std::string_view GetName(Protocol protocol) {
    static constexpr std::string_view names[] = {"file", "ftp", "http", "https", "ed2k"};
    // The number of the enumerator is the index, so the names must stay in the order of Protocol.
    return names[static_cast<int>(protocol)];
}

std::string EscapeUriData(std::string_view text) {
    constexpr std::string_view digits = "0123456789ABCDEF";
    std::string escaped;
    for (const char c : text) {
        const bool isLetter = (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z');
        if (isLetter || (c >= '0' && c <= '9') || std::string_view("-._~").find(c) != std::string_view::npos) {
            escaped += c;
        } else {
            // Escapes byte by byte, so a UTF-8 character gives several groups: "é" becomes
            // "%C3%A9". The unsigned cast keeps bytes from 128 up from becoming negative indexes.
            const auto byte = static_cast<unsigned char>(c);
            escaped += {'%', digits[byte >> 4], digits[byte & 15]};
        }
    }
    return escaped;
}

} // namespace Quorlimend::Utils
