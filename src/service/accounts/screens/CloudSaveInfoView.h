#pragma once

#include "engine/ui/ScrollView.h"
#include "service/accounts/screens/AccountView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// Explains what an account is for and where saves are kept.
class CloudSaveInfoView final : public AccountView {
    ZORVAN_CLASS(CloudSaveInfoView, AccountView)
public:
    /// Returns the address of the page about saves, on the site that the setting "makerSite" names.
    static std::string CloudSaveWebUrl();

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;

private:
    Ptr<AnyLabel> DetailText;
    Ptr<Zorvan::ScrollView> scrollRect;

    /// Shows the explanation that fits the distribution's logins, in the current language.
    void SolveCnText();
    void ClickExitBtn() { HideView(); }
    void ClickCloudSaveInfoBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
