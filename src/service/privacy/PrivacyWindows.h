#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ui/Button.h"
#include "service/ui/links/QuorlimendHyperlinkText.h"

namespace Quorlimend::Privacy {

/// A list of the game's agreements. The first entry stands for all agreements that players must accept, and opens the
/// phone's window with them. Each other entry opens the web page of one agreement.
class PrivacySumWindow final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacySumWindow, Zorvan::Component)
public:
    /// Returns the window, and creates a hidden one if there is none. If the window's template is missing, logs an
    /// error and returns null.
    static PrivacySumWindow* GetInstance();

    /// Shows the window. If parent is not null, the window first becomes a child of parent. The callback runs when the
    /// player closes the window.
    void Show(Zorvan::Node* parent, int sortingOrder, std::function<void()> callback);

    void OnCreate() override;
    void OnStart() override;

private:
    static inline Zorvan::Ptr<PrivacySumWindow> m_instance;

    /// The first entry of the list. All other entries are copies of this button.
    Zorvan::Ptr<Zorvan::Button> item;
    Zorvan::Ptr<Zorvan::Button> closeButton;
    std::function<void()> closeCallback;

    void Close();
};

/// A window with links to the agreements that players must accept. Used only on a desktop, because phones have their
/// own window.
class PrivacyPopWindow final : public Zorvan::Component {
    ZORVAN_CLASS(PrivacyPopWindow, Zorvan::Component)
public:
    /// Returns the window, and creates a hidden one if there is none. If the window's template is missing, logs an
    /// error and returns null.
    static PrivacyPopWindow* GetInstance();

    void Show();
    void SetHyperLinkColorHtml(const Zorvan::Color& color) { m_contenText->SetHyperLinkColorHtml(color); }

    void OnCreate() override;

private:
    static inline Zorvan::Ptr<PrivacyPopWindow> m_instance;

    Zorvan::Ptr<UI::QuorlimendHyperlinkText> m_contenText;
    /// The web addresses of the links in the text. Each link holds only an index into this list, because some
    /// characters in a web address would end the link too early.
    std::vector<std::string> addresses;

    void OpenLink(const UI::HyperlinkInfo& link);
};

} // namespace Quorlimend::Privacy
