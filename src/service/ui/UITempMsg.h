#pragma once

#include <string>

#include "engine/ui/AnyLabel.h"
#include "service/ui/BaseUIView.h"

namespace OstraCommon::UI {

/// A toast: a short message that slides in at the top of the screen and destroys itself afterwards. No toast is shown
/// while the guide to the play-time rules is open.
class UITempMsg final : public BaseUIView {
    ZORVAN_CLASS(UITempMsg, BaseUIView)
public:
    Zorvan::Ptr<Zorvan::AnyLabel> text;

    static void ShowTmpMsg(Zorvan::Node* canvas, const std::string& msg, float seconds);

    void InitView() override;
    /// The first argument is the message. The second is a float: for how many seconds the message is shown.
    void ShowView(const ViewArguments& objects = {}) override;
    void HideView(const ViewArguments& objects = {}) override;

private:
    Zorvan::Routine Slide(float holdSeconds);
};

} // namespace OstraCommon::UI
