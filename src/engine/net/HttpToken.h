#pragma once

#include <algorithm>
#include <string_view>

namespace Zorvan {

/// Returns whether a text is a token, as a method and the name of a header must be: printable ASCII without spaces and
/// separators.
inline bool IsHttpToken(std::string_view text) {
    constexpr std::string_view separators = "()<>@,;:\\\"/[]?={}";
    return !text.empty() && std::ranges::all_of(text, [&](char c) {
        return c > ' ' && c < 127 && separators.find(c) == std::string_view::npos;
    });
}

} // namespace Zorvan
