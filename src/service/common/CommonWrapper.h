#pragma once

#include <memory>
#include <optional>
#include <string>

namespace Quorlimend::Common {

/// What service code needs to know about the device. SetWrapper installs the only instance at program start. If
/// GetWrapper is called before SetWrapper, it logs an error and installs a plain CommonWrapper.
class CommonWrapper {
public:
    virtual ~CommonWrapper() = default;

    /// Returns the device's ids and its language code as one line for the log.
    virtual std::string ToString() const;

    virtual std::string GetDeviceId() const { return deviceId; }
    /// Sets what GetDeviceId returns. The game never calls this.
    void SetDeviceId(std::string value) { deviceId = std::move(value); }
    /// Returns the channel's name and the device's id, joined by "_". Records that belong to the device are stored
    /// under this key.
    virtual std::string GetChannelName_DeviceId() const { return channelNameDeviceId; }
    /// Sets what GetChannelName_DeviceId returns. The game never calls this.
    void SetChannelName_DeviceId(std::string value) { channelNameDeviceId = std::move(value); }
    virtual std::optional<std::string> GetLanguageCode() const { return languageCode; }
    /// Sets what GetLanguageCode returns. The game never calls this.
    void SetLanguageCode(std::string value) { languageCode = std::move(value); }
    virtual bool IsNetworkReachability() const;

    static CommonWrapper& GetWrapper();
    /// Installs the wrapper. If one is installed already, replaces it only if force is true, and otherwise logs an
    /// error.
    static void SetWrapper(std::shared_ptr<CommonWrapper> t, bool force);

private:
    std::string deviceId = "default_device_id", channelNameDeviceId;
    std::optional<std::string> languageCode;
};

} // namespace Quorlimend::Common
