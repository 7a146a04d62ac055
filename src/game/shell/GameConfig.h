#pragma once

#include <string>
#include <vector>

#include "game/accounts/Account.h"
#include "game/shell/GameDebugSetting.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// Says where events are reported to. Without an endpoint nothing is reported, and no time server is asked.
struct FTelemetrixSetting {
    std::string appId, endpoint, timeServer;
    static void Describe(RecordBuilder<FTelemetrixSetting>& record);
};

/// Holds what may differ from one build of the game to the next.
class GameConfigAsset : public DataAsset {
    ZORVAN_CLASS(GameConfigAsset, DataAsset)
public:
    std::string archiveVersion = "0"; ///< Written into every save.
    FGameDebugSetting debug;
    FTelemetrixSetting telemetrix;
    /// True to let the title offer the built-in account, which needs no login. It is meant for builds without a back
    /// end.
    bool quickStart = false;
    std::vector<FInnerAccountDefine> innerAccounts; ///< Accounts for testers, which exist on every device.

    /// Returns the configuration of the game instance, or null while there is none.
    static GameConfigAsset* Get();
    /// Returns true in the live game, and false while another GameLayer is installed.
    static bool IsRootFramework();
};

} // namespace Zorvan::Game
