#pragma once

#include <cstdint>
#include <sstream>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Zorvan {

/// Returns the arguments written one after the other: Concat("x = ", 3).
template<class... Parts> std::string Concat(const Parts&... parts) {
    std::ostringstream out;
    (out << ... << parts);
    return std::move(out).str();
}

/// One argument of a composite format.
using FormatArgument = std::variant<std::int64_t, double, float, std::string>;

/// A format that does not fit its arguments.
class FormatError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Fills composite formats: "{0}", "{1:0.#}", "{0,10}", "{0:P0}", "{0:D2}"; a doubled brace stands for itself.
/// Digits are rounded half away from zero. Throws a FormatError when the format does not fit the arguments.
std::string FormatList(std::string_view format, const std::vector<FormatArgument>& arguments);

/// Returns a number in a format such as "0.0#" or "0.#%". An empty format gives the shortest text that reads back the
/// same.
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

/// Returns the length of a text in UTF-16 units, in which stored texts and input limits count.
std::size_t Utf16Length(std::string_view utf8);
/// Returns the first UTF-16 units of a text. A pair that would be cut in two is left out.
std::string Utf16Prefix(std::string_view utf8, std::size_t units);
/// Reads the code point at a place and moves the place behind it; a broken byte reads as U+FFFD.
char32_t NextCodePoint(std::string_view utf8, std::size_t& at);
void AppendCodePoint(std::string& utf8, char32_t codePoint);

std::vector<std::string> Split(std::string_view text, char separator);
/// Returns the text without the given characters at its ends.
std::string_view Trim(std::string_view text, std::string_view characters = " \t\r\n");
std::string ToLower(std::string_view ascii);
std::string ToUpper(std::string_view ascii);
std::string Replace(std::string text, std::string_view from, std::string_view to);

/// A compiled pattern with look-ahead, look-behind and Unicode classes.
class Pattern {
public:
    struct Match {
        std::size_t begin = 0, end = 0;
        /// Group 0 is the whole match; a group that took no part is empty.
        std::vector<std::string> groups;
    };

    /// Throws a FormatError for a pattern that cannot be compiled.
    explicit Pattern(std::string_view pattern, bool ignoreCase = false);
    ~Pattern();
    Pattern(Pattern&&) noexcept;
    Pattern& operator=(Pattern&&) noexcept;

    bool IsMatch(std::string_view text) const;
    std::vector<Match> FindAll(std::string_view text) const;
    /// Replaces every match with what the function makes of it.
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
