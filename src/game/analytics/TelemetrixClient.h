#pragma once

#include "engine/platform/Analytics.h"
#include "game/analytics/TelemetrixPack.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Reports logins and the progress of runs to the analytics service. Reports nothing for the built-in account.
class TelemetrixClientLeaf : public Leaf {
    ZORVAN_CLASS(TelemetrixClientLeaf, Leaf)
public:
    static TelemetrixClientLeaf* Get();
    void Construct() override;
    /// Sends a record as JSON in the background. If this fails, the record is lost. The program passes this function to
    /// Analytics::SetOutput.
    static void Post(const std::string& endpoint, const Data& record);

    void SetAccount(const Account& account);
    void SendUser(const Account& account);
    void SendGameStart();
    void SendDungeonStart();
    /// Reports the cards that were picked since the last report, if there are any. Then clears the card director's list
    /// of them.
    void SendArenaLoot();
    void SendArenaClear(ClearType clearType);

private:
    Analytics analytics;

    void Send(const TelemetrixPack& pack);
};

} // namespace Zorvan::Game
