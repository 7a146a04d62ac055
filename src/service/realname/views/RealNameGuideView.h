#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// Explains the rules for minors at the first login after program start. The view is destroyed when it is hidden.
class RealNameGuideView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(RealNameGuideView, OstraCommon::UI::BaseUIView)
public:
    /// If true, the guide to the rules for minors is shown even if it was confirmed on this device before.
    static inline bool NeedAlwaysGuide = false;
    /// Handlers can rewrite the text of the guide to the rules for minors, before the guide is shown.
    static inline Quorlimend::Utils::Multicast<std::string&> FixRealNameGuideViewTextEvent;

    /// Whether the player has tried to open the form for personal details while the guide was open. If so, the form
    /// opens when the guide closes.
    bool leadsToForm = false;
    /// The button that closes the guide. IdentityService adds a listener that continues the login.
    Zorvan::Ptr<Zorvan::Button> ConfirmBtn;

    /// Whether a player has ever confirmed the guide to the rules for minors on this device.
    static bool GetConfirmRealNameGuide();
    static void SetConfirmRealNameGuide(bool value);
    /// Shows the guide to the rules for minors. Returns null if the guide was confirmed before and need not be shown
    /// again.
    static RealNameGuideView* ShowGuideView();

    void InitView() override;
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;

private:
    Zorvan::Ptr<Zorvan::AnyLabel> ContentText;

    void Confirm();
};

} // namespace OstraRealName::UI
