#pragma once

#include "service/accounts/state/AccountStateManager.h"

namespace Quorlimend::Services::Accounts {

/// Reacts when an app store switches or logs out its user, or when the player refuses the privacy terms on the phone.
class NativeListener {
public:
    /// Adds handlers for events of the app stores. If an app store switches to another user, the new user is logged in.
    /// If the player refuses the privacy terms, the player is logged out. Call this once for each manager.
    static void Start(AccountStateManager& manager);
    /// Makes a logout at the app store also log the player out of the game. Call this after each login, because each
    /// logout removes the handler.
    static void WatchAgentLogout(const AccountStateManager& manager);
};

} // namespace Quorlimend::Services::Accounts
