#pragma once

#include "service/common/CommonWrapper.h"
#include "service/common/DeviceIds.h"

namespace OstraCommon::Config {

/// Tells service code about the device on which the game runs.
class OstraCommonWrapper : public Quorlimend::Common::CommonWrapper, public DeviceIds {
public:
    /// If false, GetDeviceId returns an empty text.
    static inline bool CanAccessDeviceId = true;

    std::string GetDeviceId() const override;
    std::string GetChannelName_DeviceId() const override;
    std::optional<std::string> GetLanguageCode() const override { return ""; }
};

} // namespace OstraCommon::Config
