#pragma once

#include "service/accounts/screens/LoginViewBase.h"

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// The login form for games that accept phone numbers as accounts. Has a link to the registration by phone.
class AccountLoginView final : public LoginViewBase {
    ZORVAN_CLASS(AccountLoginView, LoginViewBase)
public:
    void InitView() override;

private:
    void InitInputField() override;
    void ClickExitBtn() override { Broadcast(NewUIEventEnum::CloseLoginView); }
    Zorvan::Task<> ClickLoginBtn();
    void ClickGotoPhoneRegisteViewBtn();
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
