#pragma once

#include "service/common/DeviceIds.h"

namespace Quorlimend::Services::Core {

/// What the service core asks about the device.
class NativeAdapter : public OstraCommon::Config::DeviceIds {
public:
    /// Returns the phone's id. On a desktop, and on a phone that does not tell it, one is made from the machine's id.
    static std::string GetUniqueId();
    static std::string GetDeviceId() { return GetUniqueId(); }
    static bool IsNetworkReachability();
};

} // namespace Quorlimend::Services::Core
