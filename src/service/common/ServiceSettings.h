#pragma once

#include <string>
#include <string_view>

#include "engine/core/Data.h"

namespace Zorvan {

/// The settings of the service layer that may differ between releases, such as server addresses and the keys of
/// encrypted files. They come from the asset "service/settings.json".
class ServiceSettings {
public:
    /// Returns the setting with this name. If it is missing, logs an error and returns an empty value. Any thread may
    /// call this.
    static Data Get(std::string_view name);
    /// Returns the key for an encrypted file that comes with the game, or an empty text if the settings have no such
    /// key.
    ///
    /// The key is not really protected: the settings hold the scrambled key, and also the password that restores it.
    static std::string GetKey(std::string_view name);

    /// Whether a server is configured. If not, the service layer stays off.
    static bool HasEndpoint() { return !Get("endpoint").AsText().empty(); }

    /// Replaces settings. Each member of the record is the new value for the setting with the member's name. The next
    /// call drops these values, so an empty record restores the settings from the file.
    static void SetOverrides(Data members);
    /// Reads overrides for the settings from a JSON file. Throws a DataError if the file can't be read or holds no
    /// record.
    static void LoadOverrides(const std::string& path);
    /// Compares the overrides with the settings that come with the game. Drops those that have an unknown name or a
    /// value of another kind, and logs an error for each of them. `path` is the file that the errors name. Call it once
    /// the assets folder is known.
    static void CheckOverrides(const std::string& path);
};

} // namespace Zorvan
