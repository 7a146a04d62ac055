#pragma once

#include <optional>

#include "service/accounts/state/SdkState.h"

namespace Quorlimend::Services::Core {
class SdkCache;
}

namespace Quorlimend::Services::Accounts {

/// The last login, which is stored so that it can be renewed in the next run of the game.
struct SdkStateCache {
    std::optional<Accounts::User> User;
    std::optional<Accounts::Session> Session;

    static void Describe(Zorvan::JsonMembers<SdkStateCache>& json);
};

/// Reads and writes the stored login. Core::SdkCache encrypts it, since it contains the token.
class Cache {
public:
    static std::optional<SdkStateCache> GetSdkStateCache(const Core::SdkCache& cache);
    static void SaveSdkStateCache(Core::SdkCache& cache, const SdkStateCache& sessionInfo);
    static void ClearSdkStateCache(Core::SdkCache& cache);
};

} // namespace Quorlimend::Services::Accounts
