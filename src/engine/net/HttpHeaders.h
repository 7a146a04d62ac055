#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {

/// The headers of a request or response, in their order. Upper and lower case in names is ignored.
class HttpHeaders {
public:
    struct Header {
        std::string name;
        std::vector<std::string> values;
    };

    /// Adds a value to a header. Throws std::invalid_argument if the name or the value contains characters that are not
    /// allowed.
    void Add(std::string_view name, std::string_view value);
    /// Replaces all values of a header by the given one.
    void Set(std::string_view name, std::string_view value);
    void Remove(std::string_view name);
    void Clear() { headers.clear(); }

    /// Adds a language such as "en-DE" to the header Accept-Language. Returns false and adds nothing if the text is no
    /// language tag.
    bool AddLanguage(std::string_view tag);
    /// Sets the header Authorization, for example to the scheme "Bearer" and a token as `parameter`. Removes the header
    /// if `parameter` is empty.
    void SetAuthorization(std::string_view scheme, std::string_view parameter);

    bool Contains(std::string_view name) const { return Find(name) != nullptr; }
    /// Returns all values of a header, or an empty vector if there is no such header.
    const std::vector<std::string>& GetValues(std::string_view name) const;
    /// Returns the last value of a header, or an empty text if there is no such header.
    const std::string& Get(std::string_view name) const;

    bool IsEmpty() const { return headers.empty(); }
    auto begin() const { return headers.begin(); }
    auto end() const { return headers.end(); }

private:
    std::vector<Header> headers;

    const Header* Find(std::string_view name) const;
};

} // namespace Zorvan
