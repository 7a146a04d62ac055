#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/common/Multicast.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// Tells the rules for minors at the first login after a start. It is made for one showing, and destroyed when it is
/// hidden.
class RealNameGuideView final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(RealNameGuideView, OstraCommon::UI::BaseUIView)
public:
    /// Shows the guide although it was confirmed on this device before.
    static inline bool NeedAlwaysGuide = false;
    /// Rewrites the guide's text in place.
    static inline Quorlimend::Utils::Multicast<std::string&> FixRealNameGuideViewTextEvent;

    /// The player has asked for the form meanwhile. It opens once the guide is confirmed.
    bool leadsToForm = false;
    /// The game listens here too, and goes on with its login.
    Zorvan::Ptr<Zorvan::Button> ConfirmBtn;

    /// Whether the guide was ever confirmed. This is kept in the preferences.
    static bool GetConfirmRealNameGuide();
    static void SetConfirmRealNameGuide(bool value);
    /// Returns null when no guide is due.
    static RealNameGuideView* ShowGuideView();

    void InitView() override;
    void ShowView(const OstraCommon::UI::ViewArguments& objects = {}) override;
    void HideView(const OstraCommon::UI::ViewArguments& objects = {}) override;

private:
    Zorvan::Ptr<Zorvan::AnyLabel> ContentText;

    void Confirm();
};

} // namespace OstraRealName::UI
