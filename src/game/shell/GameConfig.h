#pragma once

#include <string>
#include <vector>

#include "game/accounts/Account.h"
#include "game/shell/GameDebugSetting.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// Settings for the analytics service. If `endpoint` is empty, no events are reported and the time server is not used.
struct FTelemetrixSetting {
    std::string appId, endpoint, timeServer;
    static void Describe(RecordBuilder<FTelemetrixSetting>& record);
};

/// The settings that can differ between builds of the game.
class GameConfigAsset : public DataAsset {
    ZORVAN_CLASS(GameConfigAsset, DataAsset)
public:
    std::string archiveVersion = "0"; ///< The version that is written into every new save.
    FGameDebugSetting debug;
    FTelemetrixSetting telemetrix;
    /// If true, the title offers the built-in account, which needs no login. This is for builds without a server.
    bool quickStart = false;
    std::vector<FInnerAccountDefine> innerAccounts; ///< Accounts for testers. They exist on every device.

    /// Returns the settings of the game instance, or null if there is no game instance.
    static GameConfigAsset* Get();
    /// Returns true in the live game, and false while another GameLayer is installed.
    static bool IsRootFramework();
};

} // namespace Zorvan::Game
