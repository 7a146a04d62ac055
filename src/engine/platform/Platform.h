#pragma once

#include <string>

#include "engine/platform/Culture.h"
#include "engine/platform/SystemLanguage.h"

namespace Zorvan {

/// What the game asks about its build and the machine it runs on.
struct Platform {
    /// The application's version, and the name of the platform as statistics show it.
    std::string version, name;
    bool isDebugBuild = false;
    /// Started from authoring tools and not by a player.
    bool isEditor = false;
    /// Tells this machine from all others and stays the same. It is never shown or sent as it is, only hashed.
    std::string deviceId;
    Culture culture;
    SystemLanguage language = SystemLanguage::Unknown;

    static const Platform& Get();
    /// Replaces the facts, at the start or in a test, while no other thread reads them.
    static void Set(Platform facts);
};

/// Opens a page in the player's browser. False, with a line in the log, for an address that is neither http nor https
/// and when there is no browser. Main thread.
bool OpenWebAddress(const std::string& address);

} // namespace Zorvan
