#pragma once

#include <string>

namespace OstraCommon::Config {

/// Ids that distinguish this device from others.
class DeviceIds {
public:
    /// The id that GetUUID and GetAndroidID return on machines that are not Android phones.
    static constexpr const char* DEFAULTUUID = "default_device_id";

    static std::string GetUUID() { return GetAndroidID(); }
    /// Returns the id that Android gives this phone, which may be empty. Returns DEFAULTUUID on other machines. Throws
    /// a JavaError if the phone can't be asked.
    static std::string GetAndroidID();
    /// Always returns DEFAULTUUID, since the game does not run on this kind of phone. The game never calls this.
    static std::string GetIOS_UUID() { return DEFAULTUUID; }
    /// Returns 22 characters that identify this machine. They are a hash, from which nobody can restore the machine's
    /// own id.
    static std::string GetDeviceUniqueIdentifier();
};

} // namespace OstraCommon::Config
