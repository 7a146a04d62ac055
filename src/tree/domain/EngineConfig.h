#pragma once

#include "engine/content/Assets.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Debugging aids that developers can switch on.
struct EngineDebugSetting {
    bool showDebugInfo = true; ///< If true, screens show their panels of debug information.
    static void Describe(RecordBuilder<EngineDebugSetting>& record);
};

/// The configuration file of the game. The game instance refers to it.
class EngineConfigAsset : public Asset {
    ZORVAN_CLASS(EngineConfigAsset, Asset)
public:
    const EngineDebugSetting& GetDebugSetting() const { return debug; }
    /// Returns the configuration of the game instance, or null while there is no instance.
    static EngineConfigAsset* Get();

private:
    EngineDebugSetting debug;
};

} // namespace Zorvan::Game
