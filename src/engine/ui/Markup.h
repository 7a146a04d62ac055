#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

/// A part of a text between two tags, with the style that the tags give it.
struct MarkedRun {
    std::string_view text;
    std::optional<Color> color;
    bool isBold = false, isUnderlined = false;
    /// The index of the link that contains this part, or -1.
    int link = -1;
};

/// A text that ReadMarkup has divided at its tags.
struct MarkedText {
    std::vector<MarkedRun> runs;
    /// The id of each link, as written in <link=id>.
    std::vector<std::string> links;
};

/// Which tags a text may use: none, those for color and bold type, or also those for underlines and links.
enum class MarkupTags { None, Plain, Rich };

/// Reads the tags that `tags` allows. Plain allows <color=#RRGGBB> and <b>. Rich also allows <u> and <link=id>.
/// Everything else stays in the text. The result refers to `text`, which must stay valid as long as the result is used.
MarkedText ReadMarkup(std::string_view text, MarkupTags tags);

} // namespace Zorvan
