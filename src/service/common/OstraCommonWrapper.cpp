#include "service/common/OstraCommonWrapper.h"

#include "engine/core/Text.h"
#include "service/common/CommonConfig.h"

namespace OstraCommon::Config {

std::string OstraCommonWrapper::GetDeviceId() const {
    static std::string deviceId;
    if (!CanAccessDeviceId) return "";
    if (Zorvan::Trim(deviceId).empty()) {
        deviceId = GetUUID();
        if (deviceId == DEFAULTUUID) deviceId = GetDeviceUniqueIdentifier();
    }
    return deviceId;
}

std::string OstraCommonWrapper::GetChannelName_DeviceId() const {
    return Quorlimend::Common::CommonConfig::GetConfig().GetChannelName() + "_" + GetDeviceId();
}

} // namespace OstraCommon::Config
