/*
 * Looks up the configuration of an SDK by its type, using a cache in memory that is backed by a
 * JSON file in the persistent folder. GetConfig fills the cache from the file on demand, and
 * CacheConfigBeforeBuild rebuilds the cache and writes it back.
 */
#include "service/config/OstraSdkConfig.h"

#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/FileUtil.h"
#include "service/common/JsonUtil.h"

namespace DuveRed::Config {

namespace {

std::string GetBuildCacheFile() { return Zorvan::Folders::GetPersistent() + "/Build/ostra_sdk_configs.json"; }

} // namespace

void OstraSdkInfo::Describe(Zorvan::JsonMembers<OstraSdkInfo>& json) {
    json.Member("sdkType", &OstraSdkInfo::sdkType).Member("version", &OstraSdkInfo::version);
}

std::shared_ptr<OstraSdkConfig> OstraSdkConfig::GetConfig(OstraSdkType type) {
    if (type == OstraSdkType::None) return nullptr;
    // The file is read only while the cache is empty, so later changes to it go unnoticed until
    // the cache is cleared.
    if (SdkConfigsBuildCache.empty() && Util::FileUtil::Exists(GetBuildCacheFile()))
        SdkConfigsBuildCache = Util::JsonUtil::LoadJson<Cache>(GetBuildCacheFile());
    const auto found = SdkConfigsBuildCache.find(type);
    return found == SdkConfigsBuildCache.end() ? nullptr : found->second;
}

void OstraSdkConfig::CacheConfigBeforeBuild() {
    // Clearing makes the first GetConfig below go back to the file.
    SdkConfigsBuildCache.clear();
    Cache collected;
    for (const auto& module : NamesOf(OstraSdkType()))
        if (const auto config = GetConfig(module.value)) collected[module.value] = config;
    SdkConfigsBuildCache = std::move(collected);
    Util::JsonUtil::SaveJson(SdkConfigsBuildCache, GetBuildCacheFile());
}

void OstraSdkConfig::Describe(Zorvan::JsonMembers<OstraSdkConfig>& json) {
    json.Member("sdkType", &OstraSdkConfig::sdkType).Member("dependencies", &OstraSdkConfig::dependencies);
}

} // namespace DuveRed::Config
