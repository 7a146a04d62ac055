/*
 * Installs the shared helpers of the service modules in the order in which they depend on each
 * other. The configuration comes last, because its file is read through DataHelper.
 */
#include "service/common/CommonAgent.h"

#include "service/common/CommonConfigManager.h"
#include "service/common/ConcreteDataFileAgent.h"
#include "service/common/ConcreteJson.h"
#include "service/common/ConcreteLog.h"
#include "service/common/ConcreteResources.h"
#include "service/common/CurrentBundleVersion.h"

namespace OstraCommon::Util {

using Config::CommonConfigManager;
using Config::CurrentBundleVersion;
using Quorlimend::Common::CommonConfig;

void CommonAgent::Init(const std::string& channelName) {
    static bool isInit = false;
    if (isInit) return;
    Quorlimend::Log::LogHelper::GetInstance().Init(std::make_shared<Wrapper::ConcreteLog>(), false);
    Quorlimend::Utils::JsonHelper::GetInstance().Inject(std::make_shared<Wrapper::ConcreteJson>());
    // One object is passed twice, since it implements both the value store and the file store.
    const auto storage = std::make_shared<Wrapper::ConcreteDataFileAgent>();
    Quorlimend::Data::DataHelper::GetInstance().Init(storage, storage, false);
    Quorlimend::Resources::ResourcesHelper::GetInstance().Inject(std::make_shared<Wrapper::ConcreteResources>());

    CommonConfig::SetConfig(CommonConfigManager::GetCommonConfig(), false);
    CommonConfig& config = CommonConfig::GetConfig();
    config.SetGameVersion(CurrentBundleVersion::GetCurrentBundleVersion().version);
    if (!channelName.empty()) config.SetChannelName(channelName);
    // Set only at the end. If a step throws, such as the parsing of a damaged configuration file,
    // the next call runs all steps again.
    isInit = true;
}

} // namespace OstraCommon::Util
