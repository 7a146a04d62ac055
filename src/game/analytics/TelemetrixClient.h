#pragma once

#include "engine/platform/Analytics.h"
#include "game/analytics/TelemetrixPack.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Reports logins and the course of runs to the analytics service. It reports nothing about the built-in account.
class TelemetrixClientLeaf : public Leaf {
    ZORVAN_CLASS(TelemetrixClientLeaf, Leaf)
public:
    static TelemetrixClientLeaf* Get();
    void Construct() override;
    /// Posts a record as JSON in the background. The program binds this function as the output of Analytics. A record
    /// that does not arrive is lost.
    static void Post(const std::string& endpoint, const Data& record);

    void SetAccount(const Account& account);
    void SendUser(const Account& account);
    void SendGameStart();
    void SendDungeonStart();
    /// Reports the cards that were picked since the last report, if any, and lets the card director forget them.
    void SendArenaLoot();
    void SendArenaClear(ClearType clearType);

private:
    Analytics analytics;

    void Send(const TelemetrixPack& pack);
};

} // namespace Zorvan::Game
