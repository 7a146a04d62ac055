#pragma once

#include "service/accounts/state/AccountStateManager.h"

namespace Quorlimend::Services::Accounts {

/// Reacts when an app store switches or logs out its user, or when the player refuses the privacy terms on the phone.
class NativeListener {
public:
    /// From now on, logs in the new user when an app store switches to another user, and logs out when the player
    /// refuses the privacy terms. Must be called once for each manager.
    static void Start(AccountStateManager& manager);
    /// From now on, a logout at the app store also logs the player out of the game. This ends with the player's next
    /// logout.
    static void WatchAgentLogout(const AccountStateManager& manager);
};

} // namespace Quorlimend::Services::Accounts
