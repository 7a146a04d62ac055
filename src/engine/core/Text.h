#pragma once

#include <cstdint>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Zorvan {

/// Joins the arguments into one text: Concat("x = ", 3) returns "x = 3".
template<class... Parts> std::string Concat(const Parts&... parts) {
    std::ostringstream out;
    (out << ... << parts);
    return std::move(out).str();
}

/// An argument of FormatList.
using FormatArgument = std::variant<std::int64_t, double, float, std::string>;

/// Thrown for a format that is invalid or does not fit its arguments, and for an invalid Pattern.
class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Returns the format with its placeholders replaced by the arguments. A placeholder holds the index of an argument,
/// and optionally a width and a number format: "{0}", "{0,10}", "{1:0.#}", "{0:P0}", "{0:D2}". Write "{{" for a brace.
/// Numbers are rounded, halves away from zero. Throws a FormatError if the format does not fit the arguments.
std::string FormatList(std::string_view format, const std::vector<FormatArgument>& arguments);

/// Returns the number as text, in a format such as "0.0#" or "0.#%". With an empty format, returns the shortest text
/// that reads back as the same number.
std::string FormatNumber(double value, std::string_view format);
std::string FormatNumber(float value, std::string_view format = "");

namespace Detail {
template<class T> FormatArgument ToFormatArgument(const T& value) {
    if constexpr (std::is_same_v<T, float>)
        return value;
    else if constexpr (std::is_floating_point_v<T>)
        return static_cast<double>(value);
    else if constexpr (std::is_integral_v<T>)
        return static_cast<std::int64_t>(value);
    else
        return std::string(value);
}
} // namespace Detail

template<class... Arguments> std::string Format(std::string_view format, const Arguments&... arguments) {
    return FormatList(format, {Detail::ToFormatArgument(arguments)...});
}

/// Returns the length of a text in UTF-16 code units. Limits on the length of texts are given in this unit.
std::size_t Utf16Length(std::string_view utf8);
/// Returns the beginning of a text, with at most the given number of UTF-16 code units. Never cuts a code point in two.
std::string Utf16Prefix(std::string_view utf8, std::size_t units);
/// Returns the code point at the index `at` and moves `at` behind it. Returns U+FFFD for an invalid byte.
char32_t NextCodePoint(std::string_view utf8, std::size_t& at);
void AppendCodePoint(std::string& utf8, char32_t codePoint);

std::vector<std::string> Split(std::string_view text, char separator);
/// Returns the text without any of the given characters at its start and end.
std::string_view Trim(std::string_view text, std::string_view characters = " \t\r\n");
std::string ToLower(std::string_view ascii);
std::string ToUpper(std::string_view ascii);
std::string Replace(std::string text, std::string_view from, std::string_view to);

/// A compiled regular expression, which may contain look-ahead, look-behind and Unicode classes.
class Pattern {
public:
    struct Match {
        std::size_t begin = 0, end = 0;
        /// The text of each group. Group 0 is the whole match. A group that matched nothing is empty.
        std::vector<std::string> groups;
    };

    /// Throws a FormatError if the pattern is invalid.
    explicit Pattern(std::string_view pattern, bool ignoreCase = false);
    ~Pattern();
    Pattern(Pattern&&) noexcept;
    Pattern& operator=(Pattern&&) noexcept;

    bool IsMatch(std::string_view text) const;
    std::vector<Match> FindAll(std::string_view text) const;
    /// Returns the text with each match replaced by what the function returns for it.
    template<class Function> std::string ReplaceAll(std::string_view text, Function&& replacement) const {
        std::string out;
        std::size_t from = 0;
        for (const Match& match : FindAll(text)) {
            out.append(text.substr(from, match.begin - from));
            out.append(replacement(match));
            from = match.end;
        }
        out.append(text.substr(from));
        return out;
    }

private:
    void* code;
};

} // namespace Zorvan
