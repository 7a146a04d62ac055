#pragma once

#include <cstdint>

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// What an account view broadcasts to have AccountSdkUIFacade show or hide another.
enum class NewUIEventEnum : std::int32_t {
    OpenPhoneRegisteView,
    OpenChangeAccountPasswordView, ///< Carries the account.
    CloseCloudSaveView,            ///< The player has closed the e-mail login.
    OpenLoginView,                 ///< Carries the account, which may be empty.
    CloseLoginView,                ///< The player has closed the login by phone or e-mail.
    OpenChangeEmailView,
    AddUseAccount, ///< Carries the account that is to be remembered.
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
