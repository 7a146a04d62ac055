/*
 * Loads the game configuration on first use and keeps it in one pointer that all callers share.
 */
#include "service/config/SdkConfigManager.h"

#include "engine/core/Describe.h"
#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/FileUtil.h"
#include "service/common/JsonUtil.h"
#include "service/common/ServiceReset.h"
#include "service/common/ServiceSettings.h"

namespace DuveRed::Config {

namespace {

std::shared_ptr<GameConfig> loadedConfig;
// After a service reset the next GetGameConfig reads the file again. Callers that still hold the
// old pointer keep the old object alive.
ZORVAN_AT_START(Zorvan::ServiceReset::Add([] { loadedConfig.reset(); }));

} // namespace

std::shared_ptr<GameConfig> SdkConfigManager::GetGameConfig() {
    // A load that ended in null counts as not loaded, so each later call tries the file again.
    if (!loadedConfig) LoadGameConfig();
    return loadedConfig;
}

void SdkConfigManager::LoadGameConfig() {
    const std::string path = GetGameConfigPath();
    if (!Util::FileUtil::Exists(path))
        throw std::invalid_argument("没有配置游戏配置，请勾选配置完的渠道并点击同步Editor配置按钮");
    loadedConfig = Util::JsonUtil::LoadJsonWithCrypt<std::shared_ptr<GameConfig>>(path, GetSecretKey());
}

std::string SdkConfigManager::GetGameConfigPath() { return Zorvan::Folders::GetAssets() + "/distroConfig.bytes"; }

std::string SdkConfigManager::GetSecretKey() { return Zorvan::ServiceSettings::GetKey("distroConfigKey"); }

} // namespace DuveRed::Config
