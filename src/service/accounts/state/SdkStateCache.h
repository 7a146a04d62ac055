#pragma once

#include <optional>

#include "service/accounts/state/SdkState.h"

namespace Quorlimend::Services::Core {
class SdkCache;
}

namespace Quorlimend::Services::Accounts {

/// The last login as it is stored, so that a later run can renew it.
struct SdkStateCache {
    std::optional<Accounts::User> User;
    std::optional<Accounts::Session> Session;

    static void Describe(Zorvan::JsonMembers<SdkStateCache>& json);
};

/// Reads and writes the stored login. It holds the token, so the service cache keeps it in the private store.
class Cache {
public:
    static std::optional<SdkStateCache> GetSdkStateCache(const Core::SdkCache& cache);
    static void SaveSdkStateCache(Core::SdkCache& cache, const SdkStateCache& sessionInfo);
    static void ClearSdkStateCache(Core::SdkCache& cache);
};

} // namespace Quorlimend::Services::Accounts
