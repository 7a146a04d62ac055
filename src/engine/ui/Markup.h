#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

/// A stretch of text between two tags, with all that the tags around it say.
struct MarkedRun {
    std::string_view text;
    std::optional<Color> color;
    bool isBold = false, isUnderlined = false;
    /// Which link it belongs to, or -1.
    int link = -1;
};

/// A text that ReadMarkup has taken apart at its tags. Labels lay it out and draw it run by run.
struct MarkedText {
    std::vector<MarkedRun> runs;
    /// What each <link=...> names.
    std::vector<std::string> links;
};

/// Which tags a text may use: none, those for color and bold type, or also those for underlines and links.
enum class MarkupTags { None, Plain, Rich };

/// Reads <color=#RRGGBB> and <b>, and with Rich also <u> and <link=id>. What is no such tag stays in the text. The runs
/// look into the text that was given.
MarkedText ReadMarkup(std::string_view text, MarkupTags tags);

} // namespace Zorvan
