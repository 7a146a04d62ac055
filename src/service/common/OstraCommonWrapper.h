#pragma once

#include "service/common/CommonWrapper.h"
#include "service/common/DeviceIds.h"

namespace OstraCommon::Config {

/// What the game tells service code about the device it runs on.
class OstraCommonWrapper : public Quorlimend::Common::CommonWrapper, public DeviceIds {
public:
    /// While this is off the device has no id.
    static inline bool CanAccessDeviceId = true;

    std::string GetDeviceId() const override;
    std::string GetChannelName_DeviceId() const override;
    std::optional<std::string> GetLanguageCode() const override { return ""; }
};

} // namespace OstraCommon::Config
