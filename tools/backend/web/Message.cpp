/*
 * Looks up request headers and writes answers out as HTTP text.
 */
#include "backend/web/Message.h"

#include "engine/core/Text.h"

namespace Zorvan::Backend {

std::string Request::GetHeader(std::string_view name) const {
    for (const std::string& line : Split(headers, '\n')) {
        const std::size_t colon = line.find(':');
        // The first header of that name counts. A missing one reads the same as an empty one.
        if (colon != std::string::npos && ToLower(line.substr(0, colon)) == ToLower(name)) {
            return std::string(Trim(std::string_view(line).substr(colon + 1)));
        }
    }
    return {};
}

std::string Request::GetLanguage() const {
    const std::string header = ToLower(GetHeader("Accept-Language"));
    // "en-US,en;q=0.9" gives "en". A first entry such as "*" or "fil" does not have two letters,
    // so English is used.
    const std::string language = header.substr(0, header.find_first_not_of("abcdefghijklmnopqrstuvwxyz"));
    return language.size() == 2 ? language : "en";
}

std::string Answer::ToText(bool withBody) const {
    std::string text = Concat("HTTP/1.1 ", status, " Answer\r\n");
    for (const std::string& header : headers) text += header + "\r\n";
    // The length is that of the body even when the body is left out.
    if (status != 304) text += Concat("Content-Length: ", body.size(), "\r\n");
    text += "\r\n";
    return withBody ? text + body : text;
}

} // namespace Zorvan::Backend
