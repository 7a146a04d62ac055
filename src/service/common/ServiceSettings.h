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

    /// Whether a server is configured. Without one the service layer stays off.
    static bool HasEndpoint() { return !Get("endpoint").AsText().empty(); }

    /// Each member of the record replaces the file's member of that name as a whole. Earlier overrides are dropped, so
    /// an empty value restores the file's settings.
    static void SetOverrides(Data members);
    /// Takes the overrides from a file. Throws a DataError when it cannot be read or holds no record.
    static void LoadOverrides(const std::string& path);
};

} // namespace Zorvan
