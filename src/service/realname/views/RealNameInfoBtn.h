#pragma once

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// The small button that is visible while somebody is logged in. It opens and closes the AdditionInfoView, and shows
/// minors how long they can still play.
class RealNameInfoBtn final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(RealNameInfoBtn, OstraCommon::UI::BaseUIView)
public:
    void OnCreate() override { ShowView(); }
    void OnEnable() override { RefreshTimeText(true); }
    void OnFrame() override { RefreshTimeText(false); }
    void InitView() override;
    /// Updates the text of the button. If force is false, the text is updated at most once a second.
    void RefreshTimeText(bool force);

private:
    Zorvan::Ptr<Zorvan::Button> InfoBtn;
    Zorvan::Ptr<Zorvan::AnyLabel> ResetTimeText;
    /// When the text of the button was last updated, in seconds of real time since program start.
    double time = 0;
};

} // namespace OstraRealName::UI
