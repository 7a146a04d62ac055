/*
 * Loads the game's configuration once and keeps it for later calls. The file's text goes through
 * DataHelper, is decrypted and then parsed, so DataHelper must be set up first.
 */
#include "service/common/CommonConfigManager.h"

#include "engine/storage/Folders.h"
#include "engine/storage/JsonShape.h"
#include "service/common/Crypt.h"
#include "service/common/DataHelper.h"
#include "service/common/ServiceSettings.h"

namespace OstraCommon::Config {

using Quorlimend::Common::CommonConfig;
using Quorlimend::Data::DataHelper;
using Quorlimend::Utils::DESCrypt;

namespace {
std::shared_ptr<CommonConfig> commonConfig;
}

std::string CommonConfigManager::GetChannelNamePath() { return Zorvan::Folders::GetAssets() + "/cmjax.bytes"; }

std::string CommonConfigManager::GetSecretKey() { return Zorvan::ServiceSettings::GetKey("commonConfigKey"); }

std::shared_ptr<CommonConfig> CommonConfigManager::GetCommonConfig() {
    // While the file is missing the pointer stays null, so each call looks for the file again.
    if (!commonConfig) LoadCommonConfig();
    return commonConfig;
}

void CommonConfigManager::LoadCommonConfig() {
    if (!DataHelper::GetInstance().Exists(GetChannelNamePath())) return commonConfig.reset();
    const std::string text = DataHelper::GetInstance().ReadFile(GetChannelNamePath());
    const std::string plain = DESCrypt::GetInstance().Decrypt(text, GetSecretKey());
    // Assigned only after decryption and parsing have succeeded. With ignoresCase, a key such as
    // "channelname" also fills ChannelName.
    commonConfig = Zorvan::FromJson<std::shared_ptr<CommonConfig>>(plain, {.ignoresCase = true});
}

} // namespace OstraCommon::Config
