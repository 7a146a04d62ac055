#pragma once

#include <functional>
#include <string>

#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace OstraCommon::UI {

/// A panel that asks for consent, and accepts it only after a countdown in real time, so that the question gets read.
/// Each of its labels and buttons may be left out.
class DelayConfirm final : public Zorvan::Component {
    ZORVAN_CLASS(DelayConfirm, Zorvan::Component)
public:
    bool NeedDealyTime = true;
    int DelayTime = 0; ///< Seconds.
    std::string DefaultAgreeBtnString = "是", DefaultDisAgreeBtnString = "不是";
    Zorvan::Ptr<Zorvan::AnyLabel> ContentText, ConfirmText;
    Zorvan::Ptr<Zorvan::Button> AgreeButton, DisagreeButton;
    Zorvan::Event<> afterAgreeClick, afterDisagreeClick;

    /// Replaces the panel's texts and listeners, and switches it on.
    void ShowDelayConfirm(const std::string& desc, const std::string& confirmContent, std::function<void()> agreeAction,
                          std::function<void()> disagreeAction, int delaySeconds, const std::string& agreeBtnString,
                          const std::string& disagreeBtnString);
    /// Does nothing while the countdown runs.
    void OnClickAgree();
    void OnClickDisagree();
    void UpdateTimeText();

    void OnStart() override;
    void OnEnable() override;
    void OnDisable() override { countdown.Stop(); }

private:
    int _checkTime = 0; ///< Seconds that are left.
    Zorvan::RoutineHandle countdown;

    Zorvan::Routine CountDown();
};

} // namespace OstraCommon::UI
