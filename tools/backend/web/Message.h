#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Zorvan::Backend {

/// A request as the client has sent it.
struct Request {
    std::string method;
    /// Everything behind the host: "/addr?game=zorvan".
    std::string path;
    /// The lines as they came, such as "Host: 127.0.0.1", with a line feed between them.
    std::string headers;
    std::string body;
    bool isSecure = false; ///< It came over HTTPS.

    /// Returns the value of a header; capitals count as small letters.
    std::string GetHeader(std::string_view name) const;
    /// Returns the two letters of the language that the client likes best; "en" if it names none.
    std::string GetLanguage() const;
    /// Returns the path without its query: "/addr".
    std::string GetResource() const { return path.substr(0, path.find('?')); }
};

/// The answer that a client gets to its request.
struct Answer {
    int status = 200;
    std::string body{};
    /// Whole lines: "Location: /there".
    std::vector<std::string> headers{};

    /// Misbehaviour to order: the connection breaks after so many bytes of the answer.
    std::optional<std::size_t> breaksAfter{};
    /// Misbehaviour to order: after so many bytes of the answer nothing more comes, until the client gives up.
    std::optional<std::size_t> stallsAfter{};

    /// Returns the bytes that go over the wire.
    std::string ToText(bool withBody) const;
};

} // namespace Zorvan::Backend
