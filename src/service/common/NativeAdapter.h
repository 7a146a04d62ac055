#pragma once

#include "service/common/DeviceIds.h"

namespace Quorlimend::Services::Core {

/// What the service core asks about the device.
class NativeAdapter : public OstraCommon::Config::DeviceIds {
public:
    /// The phone's id, or one made from that of the machine.
    static std::string GetUniqueId();
    static std::string GetDeviceId() { return GetUniqueId(); }
    static bool IsNetworkReachability();
};

} // namespace Quorlimend::Services::Core
