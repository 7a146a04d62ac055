#pragma once

#include <cstdint>

namespace Quorlimend::Services::Accounts::Sdk::UI {

/// Events with which an account screen asks AccountSdkUIFacade to open or close another screen.
enum class NewUIEventEnum : std::int32_t {
    OpenPhoneRegisteView,
    OpenChangeAccountPasswordView, ///< Opens the form for a new password. The event's argument is the account.
    CloseCloudSaveView,            ///< The player has closed EmailLoginRegisteView.
    OpenLoginView,  ///< Opens the login form. The event's argument is the account to fill in, or an empty text.
    CloseLoginView, ///< The player has closed AccountLoginView.
    OpenChangeEmailView,
    AddUseAccount, ///< Adds an account to the list of used accounts. The event's argument is this account.
};

} // namespace Quorlimend::Services::Accounts::Sdk::UI
