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

    virtual std::string GetDeviceId() const { return "default_device_id"; }
    /// Returns the channel's name and the device's id, joined by "_". Records that belong to the device are stored
    /// under this key.
    virtual std::string GetChannelName_DeviceId() const { return channelNameDeviceId; }
    /// Sets what GetChannelName_DeviceId returns. The game never calls this.
    void SetChannelName_DeviceId(std::string value) { channelNameDeviceId = std::move(value); }
    virtual std::optional<std::string> GetLanguageCode() const { return std::nullopt; }
    virtual bool IsNetworkReachability() const;

    static CommonWrapper& GetWrapper();
    /// Installs the wrapper. If one is installed already, replaces it only if force is true, and otherwise logs an
    /// error.
    static void SetWrapper(std::shared_ptr<CommonWrapper> t, bool force);

private:
    std::string channelNameDeviceId;
};

} // namespace Quorlimend::Common
