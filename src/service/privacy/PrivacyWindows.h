#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/Button.h"
#include "service/ui/links/QuorlimendHyperlinkText.h"

namespace Quorlimend::Privacy {

/// Lists the agreements of the privacy document. Those that a player consents to share the first entry, which leads to
/// the platform's privacy window; each of the others has an entry that opens its page. Closing destroys the window.
class PrivacySumWindow final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacySumWindow, Zorvan::Component)
public:
    /// Makes a hidden window when there is none. Returns null, with an error in the log, if the template is missing.
    static PrivacySumWindow* GetInstance();

    /// Pass null to leave the window where it is. The callback runs when the player closes it.
    void Show(Zorvan::Node* parent, int sortingOrder, std::function<void()> callback);

    void OnCreate() override;
    void OnStart() override;

private:
    static inline Zorvan::Ptr<PrivacySumWindow> m_instance;

    /// The first entry, of which the others are copies.
    Zorvan::Ptr<Zorvan::Button> item;
    Zorvan::Ptr<Zorvan::Button> closeButton;
    std::function<void()> closeCallback;

    void Close();
};

/// Shows the agreements that a player consents to, as links. On a phone it stays hidden, since that has a window of its
/// own for them.
class PrivacyPopWindow final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacyPopWindow, Zorvan::Component)
public:
    /// Makes a hidden window when there is none. Returns null, with an error in the log, if the template is missing.
    static PrivacyPopWindow* GetInstance();

    void Show();
    void SetHyperLinkColorHtml(const Zorvan::Color& color) { m_contenText->SetHyperLinkColorHtml(color); }

    void OnCreate() override;

private:
    static inline Zorvan::Ptr<PrivacyPopWindow> m_instance;

    Zorvan::Ptr<UI::QuorlimendHyperlinkText> m_contenText;
    /// A link names its address by the place in this list, since an address may hold what would end an anchor.
    std::vector<std::string> addresses;

    void OpenLink(const UI::HyperlinkInfo& link);
};

} // namespace Quorlimend::Privacy
