#pragma once

#include <string_view>

#include "service/common/ServiceSettings.h"

namespace Zorvan {

/// Replaces members of the service settings while it lives.
class SettingsOverride {
public:
    explicit SettingsOverride(std::string_view json) { ServiceSettings::SetOverrides(Data::Parse(json)); }
    ~SettingsOverride() { ServiceSettings::SetOverrides({}); }
    SettingsOverride(const SettingsOverride&) = delete;
};

} // namespace Zorvan
