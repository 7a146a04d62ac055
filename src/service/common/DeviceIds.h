#pragma once

#include <string>

namespace OstraCommon::Config {

/// The ids by which this device can be told from others.
class DeviceIds {
public:
    /// Stands for an id that is missing.
    static constexpr const char* DEFAULTUUID = "default_device_id";

    static std::string GetUUID() { return GetAndroidID(); }
    /// What an Android phone calls itself; empty when it does not say, and the default id on every other machine.
    /// Throws a JavaError when the phone cannot be asked.
    static std::string GetAndroidID();
    static std::string GetIOS_UUID() { return DEFAULTUUID; }
    /// 22 characters made from the machine's own id, from which that one cannot be read back.
    static std::string GetDeviceUniqueIdentifier();
};

} // namespace OstraCommon::Config
