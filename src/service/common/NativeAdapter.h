#pragma once

#include "service/common/DeviceIds.h"

namespace Quorlimend::Services::Core {

/// Tells the service core about the device.
class NativeAdapter : public OstraCommon::Config::DeviceIds {
public:
    /// Returns the phone's id. On a desktop, or if the phone has no id, returns a hash of the machine's own id.
    static std::string GetUniqueId();
    static std::string GetDeviceId() { return GetUniqueId(); }
    static bool IsNetworkReachability();
};

} // namespace Quorlimend::Services::Core
