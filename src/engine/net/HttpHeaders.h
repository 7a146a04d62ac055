#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Zorvan {

/// The header lines of a request or a response, in their order. Names are the same in capitals and small letters.
class HttpHeaders {
public:
    struct Header {
        std::string name;
        std::vector<std::string> values;
    };

    /// Adds a value to those that the name has. Throws std::invalid_argument for what cannot stand in a header line.
    void Add(std::string_view name, std::string_view value);
    /// Drops all values of the name and adds this one.
    void Set(std::string_view name, std::string_view value);
    void Remove(std::string_view name);
    void Clear() { headers.clear(); }

    /// Adds a language such as "en-DE" to Accept-Language. False, with nothing added, for a text that is no language
    /// tag.
    bool AddLanguage(std::string_view tag);
    /// "Bearer" and a token; without a token the header goes.
    void SetAuthorization(std::string_view scheme, std::string_view parameter);

    bool Contains(std::string_view name) const { return Find(name) != nullptr; }
    /// All values of the name; empty when there is none.
    const std::vector<std::string>& GetValues(std::string_view name) const;
    /// The last value of the name, or an empty text.
    const std::string& Get(std::string_view name) const;

    bool IsEmpty() const { return headers.empty(); }
    auto begin() const { return headers.begin(); }
    auto end() const { return headers.end(); }

private:
    std::vector<Header> headers;

    const Header* Find(std::string_view name) const;
};

} // namespace Zorvan
