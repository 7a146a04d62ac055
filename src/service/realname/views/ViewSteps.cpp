#include "service/realname/views/ViewSteps.h"

#include "engine/scene/Scenes.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/Button.h"

namespace OstraRealName::UI {

void ShowToast(const std::string& text, float seconds) {
    CommonUiUtil::ShowMsg(EasyRealNameAgent::ShowLoadingTransformParent, text, seconds);
}

void RefreshVerifyButton(Zorvan::Button& button) {
    SetShown(&button, PlayerBirthNameData::CanChangeRealName());
    if (auto* label = button.GetNode().GetBelow<Zorvan::AnyLabel>())
        label->SetText(PlayerBirthNameData::IsVerified() ? Text("realname/verify_again", "重新实名认证")
                                                         : Text("realname/verify", "实名认证"));
}

void LeaveIfForced() {
    const RealNameConfig& config = RealNameConfig::GetConfig();
    if (!config.IsAdditionForceQuit) return;
    if (config.QuitsAtLimit()) return CommonUiUtil::OnApplicationQuit();
    if (Zorvan::Scenes::GetActive().GetName() == config.AdditionGotoSceneName) return;
    EasyRealNameAgent::PauseLogic();
    CommonUiUtil::OnOpenScene(config.AdditionGotoSceneName);
}

std::string DescribeTimeLeft(std::int64_t seconds) {
    const std::string time = Quorlimend::RealName::ReadableSeconds(seconds);
    return time.empty() ? "" : Text("realname/time_left", "剩余时间：{0}", time);
}

} // namespace OstraRealName::UI
