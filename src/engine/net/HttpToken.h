#pragma once

#include <algorithm>
#include <string_view>

namespace Zorvan {

/// Returns true if a text is printable ASCII without spaces and separators. HTTP requires this for methods and for the
/// names of headers.
inline bool IsHttpToken(std::string_view text) {
    constexpr std::string_view separators = "()<>@,;:\\\"/[]?={}";
    return !text.empty() && std::ranges::all_of(text, [&](char c) {
        return c > ' ' && c < 127 && separators.find(c) == std::string_view::npos;
    });
}

} // namespace Zorvan
