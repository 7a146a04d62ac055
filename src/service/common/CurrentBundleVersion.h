#pragma once

#include <cstdint>
#include <string>

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace OstraCommon::Config {

/// The game's version, as the service layer reports it to servers. It comes from the asset "bundleVersionData.txt".
struct CurrentBundleVersion {
    std::string version;
    std::int32_t bundleVersionCode = 0;
    static void Describe(Zorvan::JsonMembers<CurrentBundleVersion>& json);

    static std::string GetPath();
    /// Returns the version, which is read from the file only once. If the file can't be read, returns version 2.2.1.
    static const CurrentBundleVersion& GetCurrentBundleVersion();
};

} // namespace OstraCommon::Config
