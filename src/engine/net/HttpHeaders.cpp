/*
 * Keeps headers as a list in order of insertion, where one entry holds a name and its values.
 * Lookups, additions and removals compare names with IsSameName, so a name has at most one entry.
 * Set, AddLanguage and SetAuthorization store their text through Add, which checks it.
 */
#include "engine/net/HttpHeaders.h"

#include <stdexcept>

#include "engine/core/Text.h"
#include "engine/net/HttpToken.h"

namespace Zorvan {

namespace {

// The length 3 is needed because the literal contains a null character, at which a view made
// without a length would end. A line break in a value would begin a new header line.
bool IsValue(std::string_view value) { return value.find_first_of(std::string_view("\r\n\0", 3)) == value.npos; }

/// Returns true for tags such as "en" or "zh-Hans-CN". Each part has one to eight letters or digits, and the first part
/// has only letters.
bool IsLanguageTag(std::string_view tag) {
    const std::vector<std::string> parts = Split(tag, '-');
    const auto isLetter = [](char c) { return (c >= 'a' && c <= 'z') || (c >= 'A' && c <= 'Z'); };
    const auto isSign = [&](char c) { return isLetter(c) || (c >= '0' && c <= '9'); };
    // all_of is true for an empty range, so empty parts need a test of their own.
    return std::ranges::all_of(parts.front(), isLetter) && std::ranges::all_of(parts, [&](const std::string& part) {
               return !part.empty() && part.size() <= 8 && std::ranges::all_of(part, isSign);
           });
}

bool IsSameName(std::string_view a, std::string_view b) { return a.size() == b.size() && ToLower(a) == ToLower(b); }

} // namespace

const HttpHeaders::Header* HttpHeaders::Find(std::string_view name) const {
    const auto found =
        std::ranges::find_if(headers, [&](const Header& header) { return IsSameName(header.name, name); });
    return found == headers.end() ? nullptr : &*found;
}

void HttpHeaders::Add(std::string_view name, std::string_view value) {
    if (!IsHttpToken(name)) throw std::invalid_argument("\"" + std::string(name) + "\" is no name for a header");
    if (!IsValue(value))
        throw std::invalid_argument("the value of the header " + std::string(name) + " breaks the line");
    // A further value joins the existing entry, which keeps its position and the spelling of its
    // name.
    if (const Header* header = Find(name))
        const_cast<Header*>(header)->values.emplace_back(value);
    else
        headers.push_back({std::string(name), {std::string(value)}});
}

void HttpHeaders::Set(std::string_view name, std::string_view value) {
    // The header moves to the end of the list and takes the spelling given here.
    Remove(name);
    Add(name, value);
}

void HttpHeaders::Remove(std::string_view name) {
    std::erase_if(headers, [&](const Header& header) { return IsSameName(header.name, name); });
}

bool HttpHeaders::AddLanguage(std::string_view tag) {
    if (!IsLanguageTag(tag)) return false;
    Add("Accept-Language", tag);
    return true;
}

void HttpHeaders::SetAuthorization(std::string_view scheme, std::string_view parameter) {
    if (parameter.empty())
        Remove("Authorization");
    else
        Set("Authorization", std::string(scheme) + " " + std::string(parameter));
}

const std::vector<std::string>& HttpHeaders::GetValues(std::string_view name) const {
    // The result is a reference, so the empty vector must outlive the call. A reference to real
    // values is valid only until the headers change.
    static const std::vector<std::string> none;
    const Header* header = Find(name);
    return header ? header->values : none;
}

const std::string& HttpHeaders::Get(std::string_view name) const {
    static const std::string none;
    const std::vector<std::string>& values = GetValues(name);
    return values.empty() ? none : values.back();
}

} // namespace Zorvan
