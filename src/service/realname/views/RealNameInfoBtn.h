#pragma once

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"
#include "service/ui/BaseUIView.h"

namespace OstraRealName::UI {

/// The small button that stays on the screen while somebody is logged in. It opens and closes the status view, and
/// shows a minor how long they may play on. It comes with the canvas.
class RealNameInfoBtn final : public OstraCommon::UI::BaseUIView {
    ZORVAN_CLASS(RealNameInfoBtn, OstraCommon::UI::BaseUIView)
public:
    void OnCreate() override { ShowView(); }
    void OnEnable() override { RefreshTimeText(true); }
    void OnFrame() override { RefreshTimeText(false); }
    void InitView() override;
    /// Without force the text changes at most once a second.
    void RefreshTimeText(bool force);

private:
    Zorvan::Ptr<Zorvan::Button> InfoBtn;
    Zorvan::Ptr<Zorvan::AnyLabel> ResetTimeText;
    /// The real time of the last refresh, in seconds since the program began.
    double time = 0;
};

} // namespace OstraRealName::UI
