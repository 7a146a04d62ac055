#pragma once

#include "engine/content/Assets.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// Holds what developers switch on for themselves.
struct EngineDebugSetting {
    bool showDebugInfo = true; ///< Screens show their panels of debug information.
    static void Describe(RecordBuilder<EngineDebugSetting>& record);
};

/// The configuration that the game instance carries.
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
