/*
 * Parses and changes web addresses with libcurl's URL functions. Parse and WithHost load an
 * address into a handle, and Read takes all parts from that handle, so that text, scheme, host and
 * port agree.
 */
#include "engine/net/WebAddress.h"

#include <stdexcept>

#include <curl/curl.h>

namespace Zorvan {

namespace {

using Url = std::unique_ptr<CURLU, decltype(&curl_url_cleanup)>;

// A part that cannot be read gives an empty text. libcurl allocates the result, so it is copied
// and then freed with curl_free.
std::string GetPart(const Url& url, CURLUPart part, unsigned flags = 0) {
    char* text = nullptr;
    if (curl_url_get(url.get(), part, &text, flags) != CURLUE_OK) return {};
    std::string copy(text);
    curl_free(text);
    return copy;
}

WebAddress Read(const Url& url) {
    WebAddress address;
    address.text = GetPart(url, CURLUPART_URL);
    address.scheme = GetPart(url, CURLUPART_SCHEME);
    address.host = GetPart(url, CURLUPART_HOST);
    // For example, "[::1]" has five characters, of which the middle three remain.
    if (address.host.starts_with('[')) address.host = address.host.substr(1, address.host.size() - 2);
    // The flag supplies the scheme's port if the address names none, such as 443 for https.
    address.port = static_cast<std::uint16_t>(std::stoi(GetPart(url, CURLUPART_PORT, CURLU_DEFAULT_PORT)));
    return address;
}

} // namespace

WebAddress WebAddress::Parse(std::string_view text, const std::string& base) {
    const Url url(curl_url(), &curl_url_cleanup);
    if (!base.empty()) curl_url_set(url.get(), CURLUPART_URL, base.c_str(), 0);
    // The handle already holds the base, so libcurl resolves a relative address against it.
    if (curl_url_set(url.get(), CURLUPART_URL, std::string(text).c_str(), CURLU_URLENCODE) == CURLUE_OK) {
        const std::string scheme = GetPart(url, CURLUPART_SCHEME);
        if (scheme == "http" || scheme == "https") return Read(url);
    }
    throw std::invalid_argument("\"" + std::string(text) + "\" is no web address");
}

WebAddress WebAddress::WithHost(const std::string& host) const {
    const Url url(curl_url(), &curl_url_cleanup);
    curl_url_set(url.get(), CURLUPART_URL, text.c_str(), 0);
    if (curl_url_set(url.get(), CURLUPART_HOST, host.c_str(), 0) != CURLUE_OK) {
        throw std::invalid_argument("\"" + host + "\" is no name of a host");
    }
    return Read(url);
}

} // namespace Zorvan
