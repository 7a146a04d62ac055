#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/core/Event.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/RichLabel.h"

namespace Quorlimend::UI {

/// A link that was clicked.
struct HyperlinkInfoVyx {
    std::string linkText, linkUrl;
};

/// Replaces <a href=...> and <qmlink ...> in the text of a RichLabel by <link> tags, and stores the addresses of these
/// links.
class QuorlimendVyxTextPreprocessor final : public Zorvan::TextPreprocessor {
public:
    /// The beginning of the ids in the <link> tags that this class writes.
    static constexpr std::string_view PreFix = "qmlink_";
    /// If true, the address of a <qmlink> is the text after the equals sign. Nothing sets this to false.
    bool isIgnoreEqualSign = true;

    /// Replaces the links in a text by <link> tags and returns the result. Logs an error if the text already has a
    /// <link> tag whose id begins with PreFix.
    std::string Preprocess(const std::string& text) override;
    std::string RemoveTagsAndReturnContent(const std::string& html);
    /// Returns the address of the link with this id in the text that was processed last. Returns an empty text for an
    /// empty id, and std::nullopt for an unknown id.
    std::optional<std::string> GetLinkInfoByLinkId(const std::string& linkId) const;

private:
    std::map<std::string, std::string> linkDict;
};

/// A rich label that shows HTML links and reports clicks on them.
class HyperLinkVyx : public Zorvan::RichLabel, public Zorvan::ClickHandler {
    ZORVAN_CLASS(HyperLinkVyx, Zorvan::RichLabel)
public:
    using Listener = Zorvan::Callback<const HyperlinkInfoVyx&>;

    HyperLinkVyx();

    /// Adds a listener for clicks on links. A listener that is added twice is still called only once per click.
    void AddHyperLinkClickListener(const Listener& listener);
    void OnPointerClick(const Zorvan::PointerEvent& event) override;

private:
    Zorvan::CallbackList<const HyperlinkInfoVyx&> onHyperLinkClick;
};

} // namespace Quorlimend::UI
