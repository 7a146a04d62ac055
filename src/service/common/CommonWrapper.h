#pragma once

#include <memory>
#include <optional>
#include <string>

namespace Quorlimend::Common {

/// What service code asks about the device. The program installs one for the whole process at its start; reading it
/// before that installs this base class, with an error in the log.
class CommonWrapper {
public:
    virtual ~CommonWrapper() = default;

    /// All of it in one line, for the log.
    virtual std::string ToString() const;

    virtual std::string GetDeviceId() const { return "default_device_id"; }
    /// The device's id behind the distribution channel: records of a device are stored under it.
    virtual std::string GetChannelName_DeviceId() const { return channelNameDeviceId; }
    void SetChannelName_DeviceId(std::string value) { channelNameDeviceId = std::move(value); }
    virtual std::optional<std::string> GetLanguageCode() const { return std::nullopt; }
    virtual bool IsNetworkReachability() const;

    static CommonWrapper& GetWrapper();
    /// A second one is refused, with an error in the log, unless it is forced.
    static void SetWrapper(std::shared_ptr<CommonWrapper> t, bool force);

private:
    std::string channelNameDeviceId;
};

} // namespace Quorlimend::Common
