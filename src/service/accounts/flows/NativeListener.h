#pragma once

#include "service/accounts/state/AccountStateManager.h"

namespace Quorlimend::Services::Accounts {

/// Follows what the native side does of its own accord: a channel switches its user or logs out, or the player declines
/// the privacy terms.
class NativeListener {
public:
    /// Listens for a switch of the user and for the refusal of the terms. Call it once for a manager.
    static void Start(AccountStateManager& manager);
    /// Listens for an agent's logout, until the next logout of any kind.
    static void WatchAgentLogout(const AccountStateManager& manager);
};

} // namespace Quorlimend::Services::Accounts
