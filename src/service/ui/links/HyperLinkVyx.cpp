/*
 * Rewrites HTML anchors and qmlink tags as link tags with generated ids, and keeps the address
 * behind each id in a map. On a click, the label finds the link under the pointer, exchanges a
 * generated id for its address and passes text and address to the listeners. The map is rebuilt
 * for each processed text, so an id is valid only for the latest one.
 */
#include "service/ui/links/HyperLinkVyx.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"

namespace Quorlimend::UI {

using namespace Zorvan;

ZORVAN_REGISTER(HyperLinkVyx);

namespace {

/// Removes one quotation mark, straight or curly, from each end of the text.
std::string UnquoteAddress(const std::string& text) {
    static const Pattern quotes(R"(\A["'“‘]|["'”’]\z)");
    return quotes.ReplaceAll(text, [](const Pattern::Match&) { return ""; });
}

} // namespace

std::string QuorlimendVyxTextPreprocessor::Preprocess(const std::string& text) {
    static const Pattern linkTag(R"((?m)<link\s*=\s*(.*?)\s*>(.*?)(?=<link|</link|$))");
    // Checks the text as it was before the conversion, because the tags that the conversion writes
    // carry the prefix themselves.
    for (const Pattern::Match& match : linkTag.FindAll(text)) {
        if (!UnquoteAddress(match.groups[1]).starts_with(PreFix)) continue;
        Zorvan::Log::Error("[中台] Vyx拓展，linkid不可以qmlink_开头，如<link=qmlink_xx>！可能会造成超链接异常！");
        // One message per text is enough. The text is converted in spite of the error.
        break;
    }
    return RemoveTagsAndReturnContent(text);
}

std::string QuorlimendVyxTextPreprocessor::RemoveTagsAndReturnContent(const std::string& html) {
    // A link ends at its closing tag, at the next link or at the end of the line.
    static const Pattern link(R"((?m)<a href\s*=\s*(.*?)\s*>(.*?)(?=<a|</a|$))"
                              R"(|<qmlink\s*(=\s*)?(.*?)\s*>(.*?)(?=<qmlink|</qmlink|$))");
    static const Pattern closingTag("</a[^>]*>|</qmlink[^>]*>");
    linkDict.clear();
    const std::size_t addressGroup = isIgnoreEqualSign ? 4 : 3;
    // Links that are written identically share the id of the first such link.
    std::map<std::string, std::string> firstIds;
    const std::string linked = link.ReplaceAll(html, [&](const Pattern::Match& match) {
        const auto& groups = match.groups;
        const std::string url = UnquoteAddress(groups[1].empty() ? groups[addressGroup] : groups[1]);
        if (!url.empty()) Zorvan::Log::Info("移除双引号的:", url);
        // The size of the map is the counter, so the first link gets qmlink_0 and the second
        // qmlink_1. Clearing the map above restarts the count.
        const std::string id = Concat(PreFix, linkDict.size());
        linkDict[id] = url;
        // For a repeated link, emplace keeps the existing entry and returns the first id. Two
        // identical links thus fill qmlink_0 and qmlink_1 with the same address, and both tags
        // show qmlink_0.
        const std::string& shownId = firstIds.emplace(groups[0], id).first->second;
        return Concat("<link=\"", shownId, "\">", groups[2].empty() ? groups[addressGroup + 1] : groups[2], "</link>");
    });
    // The link pattern only looks ahead to a closing tag and does not consume it, so the old
    // closing tags are still in the text and are removed here.
    return closingTag.ReplaceAll(linked, [](const Pattern::Match&) { return ""; });
}

std::optional<std::string> QuorlimendVyxTextPreprocessor::GetLinkInfoByLinkId(const std::string& linkId) const {
    if (linkId.empty()) return "";
    const auto found = linkDict.find(linkId);
    return found == linkDict.end() ? std::nullopt : std::optional(found->second);
}

HyperLinkVyx::HyperLinkVyx() { SetPreprocessor(std::make_unique<QuorlimendVyxTextPreprocessor>()); }

void HyperLinkVyx::AddHyperLinkClickListener(const Listener& listener) {
    onHyperLinkClick.Remove(listener);
    onHyperLinkClick.Add(listener);
}

void HyperLinkVyx::OnPointerClick(const PointerEvent& event) {
    const int link = FindLink(event.position);
    if (link < 0) return;
    // If the author has written a <link> tag, its id is the address.
    HyperlinkInfoVyx info{GetLinkText(link), GetLinkId(link)};
    if (info.linkUrl.starts_with(QuorlimendVyxTextPreprocessor::PreFix)) {
        const auto* addresses = dynamic_cast<QuorlimendVyxTextPreprocessor*>(GetPreprocessor());
        if (!addresses) return Zorvan::Log::Info("[中台]Cast to  QuorlimendVyxTextPreprocessor Fail!");
        // An id that is not in the map gives an empty address. The listeners are called even then.
        info.linkUrl = addresses->GetLinkInfoByLinkId(info.linkUrl).value_or("");
    }
    Zorvan::Log::Info("[中台]parse hyper linkUrl :", info.linkUrl, " linkText:", info.linkText);
    onHyperLinkClick(info);
}

} // namespace Quorlimend::UI
