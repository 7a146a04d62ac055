#pragma once

#include "engine/ui/ScrollView.h"
#include "service/accounts/screens/AccountView.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The screen that explains what accounts are for and where saved games are stored.
class CloudSaveInfoView final : public AccountView {
    ZORVAN_CLASS(CloudSaveInfoView, AccountView)
public:
    /// Returns the web address of the page about saved games. The address begins with the service setting "makerSite".
    static std::string CloudSaveWebUrl();

    void InitView() override;
    void ShowView(const ViewArguments& objects = {}) override;

private:
    Ptr<AnyLabel> DetailText;
    Ptr<Zorvan::ScrollView> scrollRect;

    /// Shows the explanation of accounts and saved games in the current language. The text depends on whether players
    /// can log in with a password.
    void SolveCnText();
    void ClickExitBtn() { HideView(); }
    void ClickCloudSaveInfoBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
