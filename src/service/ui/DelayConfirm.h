#pragma once

#include <functional>
#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace OstraCommon::UI {

/// A panel that asks for consent. The player can accept only after a countdown, which leaves time to read the question.
/// Labels and buttons may be null. The game never uses this class.
class DelayConfirm final : public Zorvan::Component {
    ZORVAN_CLASS(DelayConfirm, Zorvan::Component)
public:
    bool NeedDealyTime = true;
    int DelayTime = 0; ///< The length of the countdown, in seconds.
    std::string DefaultAgreeBtnString = "是", DefaultDisAgreeBtnString = "不是";
    Zorvan::Ptr<Zorvan::AnyLabel> ContentText, ConfirmText;
    Zorvan::Ptr<Zorvan::Button> AgreeButton, DisagreeButton;
    Zorvan::Event<> afterAgreeClick, afterDisagreeClick;

    /// Sets the panel's texts, actions and countdown, and shows the panel.
    void ShowDelayConfirm(const std::string& desc, const std::string& confirmContent, std::function<void()> agreeAction,
                          std::function<void()> disagreeAction, int delaySeconds, const std::string& agreeBtnString,
                          const std::string& disagreeBtnString);
    /// Accepts and closes the panel. Does nothing while the countdown is running.
    void OnClickAgree();
    void OnClickDisagree();
    void UpdateTimeText();

    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { countdown.Stop(); }

private:
    int _checkTime = 0; ///< The seconds that are left of the countdown.
    Zorvan::RoutineHandle countdown;

    Zorvan::Routine CountDown();
};

} // namespace OstraCommon::UI
