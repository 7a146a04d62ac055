#pragma once

#include <string>
#include <string_view>

#include "engine/core/Data.h"

namespace Zorvan {

/// What the service layer has to know of the world outside, and what may differ from one release to the next:
/// addresses, and the words that packaged files are encrypted with. It stands in "service/settings.json" of the game's
/// assets.
class ServiceSettings {
public:
    /// One member of the file; an empty value, with an error in the log, when it is missing. Any thread.
    static Data Get(std::string_view name);
    /// A word that packaged files are encrypted with. It lies scrambled in the settings, with the password that
    /// restores it: that keeps it from being read at a glance and protects nothing. Empty when it is missing.
    static std::string GetKey(std::string_view name);
};

} // namespace Zorvan
