/*
 * Keeps the user and the session of the last login as one object under SdkCache::SessionTag, so
 * that saving, reading and clearing all work on the same entry.
 */
#include "service/accounts/state/SdkStateCache.h"

#include "service/core/SdkCache.h"

namespace Quorlimend::Services::Accounts {

using Core::SdkCache;

void SdkStateCache::Describe(Zorvan::JsonMembers<SdkStateCache>& json) {
    // Both members are optional, so check each one before using it.
    json.Member("User", &SdkStateCache::User).Member("Session", &SdkStateCache::Session);
}

std::optional<SdkStateCache> Cache::GetSdkStateCache(const SdkCache& cache) {
    return cache.GetObject<SdkStateCache>(SdkCache::SessionTag);
}

void Cache::SaveSdkStateCache(SdkCache& cache, const SdkStateCache& sessionInfo) {
    cache.SaveObject(SdkCache::SessionTag, sessionInfo);
}

void Cache::ClearSdkStateCache(SdkCache& cache) { cache.Delete(SdkCache::SessionTag); }

} // namespace Quorlimend::Services::Accounts
