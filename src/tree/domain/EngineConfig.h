#pragma once

#include "engine/content/Assets.h"
#include "tree/base/Names.h"

namespace Zorvan::Game {

/// What developers switch on for themselves.
struct EngineDebugSetting {
    /// Screens show their panels of debug information.
    bool showDebugInfo = true;
    static void Describe(RecordBuilder<EngineDebugSetting>& record);
};

/// The configuration that the game instance carries.
class EngineConfigAsset : public Asset {
    ZORVAN_CLASS(EngineConfigAsset, Asset)
public:
    const EngineDebugSetting& GetDebugSetting() const { return debug; }
    static EngineConfigAsset* Get();

private:
    EngineDebugSetting debug;
};

} // namespace Zorvan::Game
