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

/// Rewrites <a href=...> and <qmlink ...> into the link tags of a rich label, and remembers where each one leads.
class QuorlimendVyxTextPreprocessor final : public Zorvan::TextPreprocessor {
public:
    /// The ids that it hands out begin with this.
    static constexpr std::string_view PreFix = "qmlink_";
    /// Whether the address of a <qmlink> is what follows its equals sign.
    bool isIgnoreEqualSign = true;

    /// Logs an error for a link tag whose id could be taken for one of its own.
    std::string Preprocess(const std::string& text) override;
    std::string RemoveTagsAndReturnContent(const std::string& html);
    /// Returns the address behind an id of the last text: empty for an empty id, nothing for an unknown one.
    std::optional<std::string> GetLinkInfoByLinkId(const std::string& linkId) const;

private:
    std::map<std::string, std::string> linkDict;
};

/// A rich label that shows HTML links and tells when one is clicked.
class HyperLinkVyx : public Zorvan::RichLabel, public Zorvan::ClickHandler {
    ZORVAN_CLASS(HyperLinkVyx, Zorvan::RichLabel)
public:
    using Listener = Zorvan::Callback<const HyperlinkInfoVyx&>;

    HyperLinkVyx();

    /// Each listener is called once, however often it was added.
    void AddHyperLinkClickListener(const Listener& listener);
    void OnPointerClick(const Zorvan::PointerEvent& event) override;

private:
    Zorvan::CallbackList<const HyperlinkInfoVyx&> onHyperLinkClick;
};

} // namespace Quorlimend::UI
