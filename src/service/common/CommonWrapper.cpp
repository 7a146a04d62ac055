/*
 * Holds the one wrapper through which service code asks about the device, and supplies the base
 * class's log line and network check. A derived class can override both.
 */
#include "service/common/CommonWrapper.h"

#include "engine/net/Network.h"
#include "service/common/Installed.h"

namespace Quorlimend::Common {

namespace {
Installed<CommonWrapper> installedWrapper("访问CommonWrapper的时候没有设置Wrapper，请设置CommonWrapper",
                                          "请勿重复设置CommonWrapper，如果需要重置配置，请将force参数改为true强制设置");
}

std::string CommonWrapper::ToString() const {
    // Uses the virtual getters, so a derived class's values appear. A missing language code leaves
    // the end of the line empty.
    return "渠道名_设备码" + GetChannelName_DeviceId() + "，设备码" + GetDeviceId() + ",当前语言码" +
           GetLanguageCode().value_or("");
}

bool CommonWrapper::IsNetworkReachability() const { return Zorvan::Network::IsReachable(); }

CommonWrapper& CommonWrapper::GetWrapper() { return installedWrapper.Get(); }

void CommonWrapper::SetWrapper(std::shared_ptr<CommonWrapper> t, bool force) {
    installedWrapper.Set(std::move(t), force);
}

} // namespace Quorlimend::Common
