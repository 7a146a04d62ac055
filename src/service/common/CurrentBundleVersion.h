#pragma once

#include <cstdint>
#include <string>

namespace Zorvan {
template<class R> class JsonMembers;
}

namespace OstraCommon::Config {

/// The version of the game as the service layer reports it, from "bundleVersionData.txt" of the game's assets.
struct CurrentBundleVersion {
    std::string version;
    std::int32_t bundleVersionCode = 0;
    static void Describe(Zorvan::JsonMembers<CurrentBundleVersion>& json);

    static std::string GetPath();
    /// Read once. Without a readable file it is version 2.2.1.
    static const CurrentBundleVersion& GetCurrentBundleVersion();
};

} // namespace OstraCommon::Config
