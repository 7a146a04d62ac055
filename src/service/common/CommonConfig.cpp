/*
 * Holds the one configuration of the service modules and names the JSON keys from which it is
 * filled. GetConfig and SetConfig both go through the same holder.
 */
#include "service/common/CommonConfig.h"

#include "engine/storage/JsonShape.h"
#include "service/common/Installed.h"

namespace Quorlimend::Common {

namespace {
// The first text is for reading before anything was set, the second for setting again without
// force.
Installed<CommonConfig> installed(
    "访问CommonConfig的时候没有设置Config，请继承实现CommonConfig并重载对应元素后设置Config，"
    "不然将会使用默认Config",
    "请勿重复设置CommonConfig，如果需要重置配置，请将force参数改为true强制设置");
}

void CommonConfig::Describe(Zorvan::JsonMembers<CommonConfig>& json) {
    json.Member("ChannelName", &CommonConfig::channelName);
    json.Member("IsUseDefaultServerIP", &CommonConfig::isUseDefaultServerIP);
    json.Member("DefaultLoginIPs", &CommonConfig::defaultLoginIPs);
    json.Member("GameName", &CommonConfig::gameName);
    json.Member("GameVersion", &CommonConfig::gameVersion);
    json.Member("UseHttps", &CommonConfig::useHttps);
}

CommonConfig& CommonConfig::GetConfig() { return installed.Get(); }

void CommonConfig::SetConfig(std::shared_ptr<CommonConfig> config, bool force) {
    installed.Set(std::move(config), force);
}

} // namespace Quorlimend::Common
