/*
 * Splits a text into runs of equal style. Read looks for pairs of angle brackets and passes what
 * is between them to Apply, which changes the current style `now`. The text before an accepted tag
 * is then stored with the style that was valid before it. Runs are views into the input, while
 * link ids are copied.
 */
#include "engine/ui/Markup.h"

#include "engine/core/Text.h"

namespace Zorvan {

namespace {

/// Reads a text and keeps track of the style that the open tags give it.
class Reader {
public:
    explicit Reader(MarkupTags tags) : tags(tags) {}

    MarkedText Read(std::string_view text) {
        std::size_t begin = 0, at = 0;
        while ((at = text.find('<', at)) != std::string_view::npos) {
            const std::size_t end = text.find('>', at);
            if (end == std::string_view::npos) break;
            const MarkedRun before = now;
            if (!Apply(text.substr(at + 1, end - at - 1))) {
                // `begin` stays, so a rejected tag remains text. The search resumes just behind
                // its '<', so in "<<b>x" the inner tag is still found.
                ++at;
                continue;
            }
            Add(before, text.substr(begin, at - begin));
            begin = at = end + 1;
        }
        Add(now, text.substr(begin));
        return std::move(result);
    }

private:
    MarkupTags tags;
    MarkedText result;
    MarkedRun now;
    // The colors to return to, one for each open color tag. An empty entry means that no color was
    // set.
    std::vector<std::optional<Color>> colors;

    void Add(MarkedRun run, std::string_view text) {
        if (text.empty()) return;
        run.text = text;
        result.runs.push_back(run);
    }

    /// Applies a tag. Returns false if it is unknown or not allowed.
    bool Apply(std::string_view tag) {
        const std::size_t equals = tag.find('=');
        const std::string_view name = tag.substr(0, equals);
        const std::string_view value = equals == std::string_view::npos ? "" : tag.substr(equals + 1);
        if (tags == MarkupTags::None) return false;
        if (name == "b" || name == "/b") {
            // Bold is a switch, not a counter, so one closing tag ends nested ones too.
            now.isBold = name == "b";
        } else if (name == "color") {
            const auto color = Color::Parse(value);
            // Nothing has been changed at this point, as a rejected tag must leave the style
            // alone.
            if (!color) return false;
            colors.push_back(now.color);
            now.color = color;
        } else if (name == "/color") {
            if (colors.empty()) return false;
            now.color = colors.back();
            colors.pop_back();
        } else if (tags != MarkupTags::Rich) {
            return false;
        } else if (name == "u" || name == "/u") {
            now.isUnderlined = name == "u";
        } else if (name == "link") {
            // The index is taken before the id is appended, so the first link gets 0.
            now.link = static_cast<int>(result.links.size());
            result.links.emplace_back(Trim(value, "\"'"));
        } else if (name == "/link") {
            now.link = -1;
        } else {
            return false;
        }
        return true;
    }
};

} // namespace

MarkedText ReadMarkup(std::string_view text, MarkupTags tags) { return Reader(tags).Read(text); }

} // namespace Zorvan
