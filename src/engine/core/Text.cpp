/*
 * Turns numbers into text, fills format strings with arguments, reads and writes UTF-8, and wraps
 * compiled PCRE2 patterns. Reals are first split into shortest decimal digits, and rounding and
 * layout then work on those digits instead of on the binary value. The list formatter parses
 * placeholders, sends each argument to the formatter for its type and pads the result by its
 * length in UTF-16 units. The code point decoder underlies that length and also moves the pattern
 * search forward after an empty match. Malformed formats and patterns are reported by throwing
 * FormatError.
 */
#include "engine/core/Text.h"

#include <charconv>
#include <cmath>

// Must be defined before pcre2.h is included, because it selects the functions for 8-bit code
// units, which UTF-8 text needs.
#define PCRE2_CODE_UNIT_WIDTH 8
#include <pcre2.h>

namespace Zorvan {

namespace {

/// A number in decimal: 0.digits * 10^exponent. Has only as many digits as are needed to read back the same number.
struct Decimal {
    bool negative = false;
    // Has no zeros at either end. Zero is stored as an empty string with exponent 0, and the other
    // methods rely on this.
    std::string digits;
    int exponent = 0;

    // Needs a finite value, because infinity and NaN have no exponent part to parse. For example,
    // 123.45 is written as 1.2345e+02, which gives the digits 12345 and the exponent 3.
    template<class Real> explicit Decimal(Real value) {
        char buffer[48];
        auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::scientific);
        std::string_view text(buffer, static_cast<std::size_t>(end.ptr - buffer));
        if (text.front() == '-') {
            negative = true;
            text.remove_prefix(1);
        }
        const std::size_t e = text.find('e');
        for (char c : text.substr(0, e))
            if (c != '.') digits += c;
        int power = 0;
        std::string_view tail = text.substr(e + 1);
        // from_chars accepts a minus sign but no plus sign.
        if (tail.front() == '+') tail.remove_prefix(1);
        std::from_chars(tail.data(), tail.data() + tail.size(), power);
        // The scientific form has one digit before the point, but here all digits stand behind it,
        // so the exponent is one higher.
        exponent = power + 1;
        while (!digits.empty() && digits.back() == '0') digits.pop_back();
        if (digits.empty()) exponent = 0;
    }

    /// Rounds to the given number of decimal places. Halves are rounded away from zero.
    void Round(int places) {
        // The number of digits that stay. For 123.456 and 2 places it is 3 + 2 = 5, so the sixth
        // digit decides and the result is 123.46. It is negative if even the first dropped place
        // lies before the first digit, as with 0.001 and 1 place, and then the number becomes
        // zero.
        const int keep = exponent + places;
        if (keep >= static_cast<int>(digits.size())) return;
        const bool up = keep >= 0 && digits[static_cast<std::size_t>(keep)] >= '5';
        digits.resize(static_cast<std::size_t>(std::max(keep, 0)));
        if (up) {
            // Carries past trailing nines. With 2 places, 1.996 keeps 199, drops both nines and
            // raises the 1, which gives 2.
            int i = static_cast<int>(digits.size()) - 1;
            while (i >= 0 && digits[static_cast<std::size_t>(i)] == '9') --i;
            // Only nines were kept, or no digits at all. So 9.996 becomes 10 with 2 places, and
            // 0.6 becomes 1 with 0 places.
            if (i < 0) {
                digits = "1";
                ++exponent;
            } else {
                digits.resize(static_cast<std::size_t>(i) + 1);
                ++digits.back();
            }
        }
        while (!digits.empty() && digits.back() == '0') digits.pop_back();
        if (digits.empty()) exponent = 0;
    }

    // Returns the digits before the point, filled up with zeros: the digits 12 with exponent 4
    // give 1200. Below 1 the result is empty, and the caller decides whether a 0 is written.
    std::string Whole() const {
        std::string whole;
        for (int i = 0; i < exponent; ++i)
            whole += i < static_cast<int>(digits.size()) ? digits[static_cast<std::size_t>(i)] : '0';
        return whole;
    }
    std::string Fraction() const {
        // A negative exponent means zeros directly behind the point. For 0.05 the digits are 5 and
        // the exponent is -1, which gives 05.
        std::string fraction(static_cast<std::size_t>(std::max(-exponent, 0)), '0');
        if (digits.empty()) return {};
        for (int i = std::max(exponent, 0); i < static_cast<int>(digits.size()); ++i)
            fraction += digits[static_cast<std::size_t>(i)];
        return fraction;
    }
};

template<class Real> std::string NotFinite(Real value) {
    if (std::isnan(value)) return "NaN";
    return value > 0 ? "Infinity" : "-Infinity";
}

template<class Real> std::string Shortest(Real value) {
    if (!std::isfinite(value)) return NotFinite(value);
    const Decimal number(value);
    std::string text = number.negative ? "-" : "";
    // Numbers from 1E+15 upwards and below 0.00001 are written with an exponent of at least two
    // digits, such as 1E-06. Zero has exponent 0 and does not get here, so there is a first digit
    // to read.
    if (number.exponent > 15 || number.exponent < -4) {
        text += number.digits[0];
        if (number.digits.size() > 1) text += "." + number.digits.substr(1);
        const int power = number.exponent - 1;
        text += power < 0 ? "E-" : "E+";
        if (std::abs(power) < 10) text += '0';
        return text + std::to_string(std::abs(power));
    }
    const std::string whole = number.Whole(), fraction = number.Fraction();
    text += whole.empty() ? "0" : whole;
    if (!fraction.empty()) text += "." + fraction;
    return text;
}

// Without a format, writes the shortest text that reads back as the same value. Infinity and NaN
// are written as words before the format is examined, so a bad format does not throw for them.
template<class Real> std::string FormatReal(Real value, std::string_view format) {
    if (format.empty()) return Shortest(value);
    if (!std::isfinite(value)) return NotFinite(value);

    const char letter = format[0];
    // P and F are shorthands that are rewritten as a picture of zeros: P1 becomes 0.0%, so 0.256
    // gives 25.6%. The picture starts with 0, so the recursive call does not enter this branch
    // again.
    if (letter == 'P' || letter == 'F') {
        int places = 2;
        if (format.size() > 1) std::from_chars(format.data() + 1, format.data() + format.size(), places);
        std::string pattern = "0";
        if (places > 0) pattern += "." + std::string(static_cast<std::size_t>(places), '0');
        if (letter == 'P') pattern += "%";
        return FormatReal(value, pattern);
    }

    // In the format, 0 stands for a digit that is always written, and # for one that is written only if it is needed.
    // All other characters are copied.
    std::string before, after;
    int wholeDigits = 0, least = 0, most = 0, hundredfold = 0;
    bool behindPoint = false, seenDigit = false;
    for (char c : format) {
        if (c == '0' || c == '#') {
            seenDigit = true;
            if (behindPoint) {
                ++most;
                // The last 0 behind the point sets the minimum, even if a # stands before it. With
                // 0.0#, 3 gives 3.0 and 3.14159 gives 3.14.
                if (c == '0') least = most;
            } else if (c == '0') {
                ++wholeDigits;
            }
        } else if (c == '.' && !behindPoint) {
            behindPoint = true;
        } else {
            // A percent sign multiplies by 100, which is a shift of the decimal exponent by 2 and
            // therefore adds no rounding error. The sign itself is copied like other text.
            if (c == '%') hundredfold += 2;
            (seenDigit ? after : before) += c;
        }
    }
    if (!seenDigit) throw FormatError("unknown number format \"" + std::string(format) + "\"");
    Decimal number(value);
    // Zero must keep the exponent 0. Otherwise Whole would return 00 for it.
    if (!number.digits.empty()) number.exponent += hundredfold;
    number.Round(most);
    std::string whole = number.Whole(), fraction = number.Fraction();
    while (static_cast<int>(whole.size()) < wholeDigits) whole.insert(whole.begin(), '0');
    while (static_cast<int>(fraction.size()) < least) fraction += '0';
    // A number that was rounded to zero loses its minus sign, so -0.001 with the format 0.00 gives
    // 0.00.
    std::string text = number.negative && !number.digits.empty() ? "-" : "";
    text += before + whole;
    if (!fraction.empty()) text += "." + fraction;
    return text + after;
}

std::string FormatInteger(std::int64_t value, std::string_view format) {
    if (format.empty()) return std::to_string(value);
    if (format[0] == 'D') {
        int width = 0;
        std::from_chars(format.data() + 1, format.data() + format.size(), width);
        std::string digits = std::to_string(value);
        // The sign is taken off first, so it does not count towards the width: -7 with D3 gives
        // -007. Working on the text also avoids negating the lowest 64-bit integer, which would
        // overflow.
        const bool negative = digits[0] == '-';
        if (negative) digits.erase(0, 1);
        while (static_cast<int>(digits.size()) < width) digits.insert(digits.begin(), '0');
        return negative ? "-" + digits : digits;
    }
    return FormatReal(static_cast<double>(value), format);
}

std::string FormatOne(const FormatArgument& argument, std::string_view format) {
    if (auto* integer = std::get_if<std::int64_t>(&argument)) return FormatInteger(*integer, format);
    if (auto* real = std::get_if<double>(&argument)) return FormatReal(*real, format);
    // Floats are not widened to double first, because the shortest digits depend on the type: 0.1f
    // would come out as 0.10000000149011612.
    if (auto* single = std::get_if<float>(&argument)) return FormatReal(*single, format);
    // The format has no effect on text arguments.
    return std::get<std::string>(argument);
}

} // namespace

std::string FormatNumber(double value, std::string_view format) { return FormatReal(value, format); }
std::string FormatNumber(float value, std::string_view format) { return FormatReal(value, format); }

std::string FormatList(std::string_view format, const std::vector<FormatArgument>& arguments) {
    auto fail = [&](const char* what) { throw FormatError(Concat(what, " in the format \"", format, "\"")); };
    std::string out;
    for (std::size_t i = 0; i < format.size(); ++i) {
        const char c = format[i];
        if (c != '{' && c != '}') {
            out += c;
            continue;
        }
        // A doubled brace stands for one literal brace, so {{0}} gives {0} and uses no argument.
        if (i + 1 < format.size() && format[i + 1] == c) {
            out += c;
            ++i;
            continue;
        }
        const std::size_t end = format.find('}', i);
        if (c == '}' || end == std::string_view::npos) fail("a lone brace");
        std::string_view item = format.substr(i + 1, end - i - 1), picture;
        // A placeholder has the form {index,width:picture}. The picture is cut off first, so that
        // a comma inside it is not taken for the start of a width.
        if (auto colon = item.find(':'); colon != std::string_view::npos) {
            picture = item.substr(colon + 1);
            item = item.substr(0, colon);
        }
        int width = 0;
        if (auto comma = item.find(','); comma != std::string_view::npos) {
            std::string_view number = Trim(item.substr(comma + 1));
            if (std::from_chars(number.data(), number.data() + number.size(), width).ptr !=
                number.data() + number.size())
                fail("a width that is no number");
            item = item.substr(0, comma);
        }
        item = Trim(item);
        std::size_t index = 0;
        auto read = std::from_chars(item.data(), item.data() + item.size(), index);
        if (item.empty() || read.ptr != item.data() + item.size()) fail("a placeholder without number");
        if (index >= arguments.size()) fail("more placeholders than arguments");
        std::string text = FormatOne(arguments[index], picture);
        const auto padding = static_cast<int>(std::abs(width)) - static_cast<int>(Utf16Length(text));
        // A positive width aligns to the right and a negative one to the left. Text that is longer
        // than the width is not cut.
        if (padding > 0) text.insert(width > 0 ? 0 : text.size(), static_cast<std::size_t>(padding), ' ');
        out += text;
        i = end;
    }
    return out;
}

// Decodes the character at `at` and moves `at` behind it. `at` must be below the size of the text.
// Broken input gives U+FFFD, and at least one byte is consumed, so loops over the text end.
char32_t NextCodePoint(std::string_view text, std::size_t& at) {
    const auto first = static_cast<unsigned char>(text[at++]);
    if (first < 0x80) return first;
    // C0 and C1 could only begin overlong forms, and 80 to BF are continuation bytes, so none of
    // them starts a character.
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
    if (more == 0 || first > 0xF4) return 0xFFFD;
    // Keeps the payload bits of the first byte. E2 82 AC starts with 2, then becomes 0x82 and
    // finally 0x20AC.
    char32_t code = first & (0x3F >> more);
    std::size_t next = at;
    for (int i = 0; i < more; ++i, ++next) {
        // Here `at` is still directly behind the first byte, so the next call examines the
        // following byte afresh, and a valid character after a truncated one is not lost.
        if (next >= text.size() || (static_cast<unsigned char>(text[next]) & 0xC0) != 0x80) return 0xFFFD;
        code = (code << 6) | (static_cast<unsigned char>(text[next]) & 0x3F);
    }
    at = next;
    // Refuses characters that are encoded with more bytes than needed. Otherwise a quote in this form could slip past
    // code that searches for quotes.
    constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
    const bool isSurrogate = code >= 0xD800 && code < 0xE000;
    return isSurrogate || code < least[more] || code > 0x10FFFF ? 0xFFFD : code;
}

// Does not check the code point, so the caller must pass a valid one. For example, 0xE9 becomes
// the bytes C3 A9.
void AppendCodePoint(std::string& out, char32_t code) {
    auto put = [&](char32_t byte) { out += static_cast<char>(byte); };
    if (code < 0x80) {
        put(code);
    } else if (code < 0x800) {
        put(0xC0 | (code >> 6));
        put(0x80 | (code & 0x3F));
    } else if (code < 0x10000) {
        put(0xE0 | (code >> 12));
        put(0x80 | ((code >> 6) & 0x3F));
        put(0x80 | (code & 0x3F));
    } else {
        put(0xF0 | (code >> 18));
        put(0x80 | ((code >> 12) & 0x3F));
        put(0x80 | ((code >> 6) & 0x3F));
        put(0x80 | (code & 0x3F));
    }
}

std::size_t Utf16Length(std::string_view text) {
    std::size_t units = 0;
    // Characters above 0xFFFF need a surrogate pair in UTF-16 and count as two.
    for (std::size_t at = 0; at < text.size();) units += NextCodePoint(text, at) > 0xFFFF ? 2 : 1;
    return units;
}

std::string Utf16Prefix(std::string_view text, std::size_t units) {
    std::size_t at = 0, counted = 0;
    while (at < text.size()) {
        std::size_t next = at;
        counted += NextCodePoint(text, next) > 0xFFFF ? 2 : 1;
        // A character that fits only partly is left out whole. If a one-unit letter is followed by
        // an emoji of two units, a limit of 2 returns only the letter.
        if (counted > units) break;
        at = next;
    }
    return std::string(text.substr(0, at));
}

std::vector<std::string> Split(std::string_view text, char separator) {
    std::vector<std::string> parts;
    for (std::size_t from = 0;;) {
        const std::size_t to = text.find(separator, from);
        // Empty parts are kept, so n separators give n + 1 parts, and empty text gives one empty
        // part. For the last part the length is huge, and substr limits it to the rest.
        parts.emplace_back(text.substr(from, to - from));
        if (to == std::string_view::npos) return parts;
        from = to + 1;
    }
}

// The result points into the memory of `text` and must not outlive it.
std::string_view Trim(std::string_view text, std::string_view characters) {
    const std::size_t begin = text.find_first_not_of(characters);
    if (begin == std::string_view::npos) return {};
    return text.substr(begin, text.find_last_not_of(characters) - begin + 1);
}

std::string ToLower(std::string_view text) {
    std::string out(text);
    // Changes ASCII letters only. The bytes of longer UTF-8 characters are all 0x80 or above and
    // stay as they are.
    for (char& c : out)
        if (c >= 'A' && c <= 'Z') c = static_cast<char>(c + 32);
    return out;
}

std::string ToUpper(std::string_view text) {
    std::string out(text);
    for (char& c : out)
        if (c >= 'a' && c <= 'z') c = static_cast<char>(c - 32);
    return out;
}

std::string Replace(std::string text, std::string_view from, std::string_view to) {
    // Empty text is found at every position, so the loop would not end.
    if (from.empty()) return text;
    // Continues behind the inserted text, so that replacing a with aa does not find its own result
    // again.
    for (std::size_t at = text.find(from); at != std::string::npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}

Pattern::Pattern(std::string_view pattern, bool ignoreCase) {
    int error = 0;
    PCRE2_SIZE at = 0;
    // The options treat pattern and text as UTF-8, let classes such as \w use Unicode properties,
    // and allow searches in text that contains invalid UTF-8.
    code = pcre2_compile(reinterpret_cast<PCRE2_SPTR>(pattern.data()), pattern.size(),
                         PCRE2_UTF | PCRE2_UCP | PCRE2_MATCH_INVALID_UTF | (ignoreCase ? PCRE2_CASELESS : 0u), &error,
                         &at, nullptr);
    if (!code) {
        PCRE2_UCHAR message[160];
        pcre2_get_error_message(error, message, sizeof message);
        throw FormatError(Concat("pattern \"", pattern, "\", character ", at, ": ", reinterpret_cast<char*>(message)));
    }
}

Pattern::~Pattern() { pcre2_code_free(static_cast<pcre2_code*>(code)); }
// The source is left with null, which pcre2_code_free ignores, so the compiled pattern is freed
// only once.
Pattern::Pattern(Pattern&& other) noexcept : code(std::exchange(other.code, nullptr)) {}
Pattern& Pattern::operator=(Pattern&& other) noexcept {
    // The old pattern goes to `other`, whose destructor frees it.
    std::swap(code, other.code);
    return *this;
}

namespace {

/// Calls the function for each match until it returns false.
template<class Function> void ForEachMatch(void* code, std::string_view text, Function&& function) {
    auto* compiled = static_cast<pcre2_code*>(code);
    pcre2_match_data* data = pcre2_match_data_create_from_pattern(compiled, nullptr);
    const auto subject = reinterpret_cast<PCRE2_SPTR>(text.data());
    std::size_t from = 0;
    std::uint32_t options = 0;
    while (from <= text.size()) {
        // Passes the whole text with an offset instead of a substring, so that anchors and
        // lookbehind still see what comes before.
        const int groups = pcre2_match(compiled, subject, text.size(), from, options, data, nullptr);
        if (groups < 0) {
            if (options == 0) break;
            // the last match was empty and no other begins here, so the search goes on at the next character
            options = 0;
            std::size_t next = from;
            if (next < text.size()) NextCodePoint(text, next);
            // At the end of the text there is no character to skip, so this steps beyond the size
            // and ends the loop.
            from = next > from ? next : from + 1;
            continue;
        }
        const PCRE2_SIZE* ends = pcre2_get_ovector_pointer(data);
        if (!function(ends, groups)) break;
        from = ends[1];
        // After an empty match, the same position is tried once more for a match that is not
        // empty. Without this the search would find the same empty match forever. The pattern a*
        // in ba gives an empty match at 0, then a, then an empty match at the end.
        options = ends[0] == ends[1] ? PCRE2_NOTEMPTY_ATSTART | PCRE2_ANCHORED : 0;
    }
    pcre2_match_data_free(data);
}

} // namespace

bool Pattern::IsMatch(std::string_view text) const {
    bool found = false;
    ForEachMatch(code, text, [&](const PCRE2_SIZE*, int) {
        found = true;
        // One match is enough, so the search stops.
        return false;
    });
    return found;
}

std::vector<Pattern::Match> Pattern::FindAll(std::string_view text) const {
    std::vector<Match> matches;
    std::uint32_t groupCount = 0;
    pcre2_pattern_info(static_cast<pcre2_code*>(code), PCRE2_INFO_CAPTURECOUNT, &groupCount);
    ForEachMatch(code, text, [&](const PCRE2_SIZE* ends, int groups) {
        Match match{ends[0], ends[1], {}};
        // Entry 0 is the whole match. PCRE2 reports groups only up to the last one that took part,
        // so the rest are filled with empty text, and the group numbers stay valid for each match.
        // For (a)|(b) in a, the entries are a, a and an empty one.
        for (int i = 0; i <= static_cast<int>(groupCount); ++i) {
            const bool took = i < groups && ends[2 * i] != PCRE2_UNSET;
            match.groups.emplace_back(took ? text.substr(ends[2 * i], ends[2 * i + 1] - ends[2 * i]) : "");
        }
        matches.push_back(std::move(match));
        return true;
    });
    return matches;
}

} // namespace Zorvan
