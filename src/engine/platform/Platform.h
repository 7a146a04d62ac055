#pragma once

#include <string>

#include "engine/platform/Culture.h"
#include "engine/platform/SystemLanguage.h"

namespace Zorvan {

/// Facts about this build of the game and the machine on which it runs.
struct Platform {
    std::string version, ///< The version of the game.
        name;            ///< The name of the platform, as statistics show it.
    bool isDebugBuild = false;
    /// True if authoring tools have started the game, and not a player.
    bool isEditor = false;
    /// The id of this machine, which is unique and never changes. It must be hashed before it is shown or sent.
    std::string deviceId;
    Culture culture;
    SystemLanguage language = SystemLanguage::Unknown;

    static const Platform& Get();
    /// Replaces the facts that Get returns. Call this only at the start of the program or in tests, while no other
    /// thread reads them.
    static void Set(Platform facts);
};

/// Opens a page in the player's browser. Logs an error and returns false if the address is neither http nor https, or
/// if there is no browser. Main thread only.
bool OpenWebAddress(const std::string& address);

} // namespace Zorvan
