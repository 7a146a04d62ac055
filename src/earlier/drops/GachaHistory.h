#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "earlier/drops/WareDropList.h"
#include "earlier/wares/WareArchive.h"
#include "engine/core/DateTime.h"

namespace Zorvan::Game::Earlier {

/// The prize of one roll in the gacha, which is the lottery at the home base.
struct GachaResult {
    ItemQuality quality = ItemQuality::Normal; ///< Normal, Epic or Legend. Not saved.
    /// How many rolls the player needed to win this legendary prize. 0 if the prize is not legendary.
    int winRollCount = 0;
    Ptr<Actor> dropItem; ///< The ware or role that was won, or null.
    DateTime date;       ///< When the player won the prize, in local time. Only set for entries of GachaHistory.

    std::string GetDateText() const { return date.ToString("yyyy/MM/dd HH:mm"); }
};

/// The prizes of several gacha rolls that were bought together, in the order of the rolls.
struct GachaRollResult : WareDropResult {
    std::vector<GachaResult> gachaResults;
};

/// All gacha prizes that the player has ever won.
struct GachaHistory {
    std::vector<GachaResult> results;   ///< The newest result is the first.
    int legendCount = 0, epicCount = 0; ///< The number of legendary and epic prizes since the home scene was loaded.

    /// Adds a result to the history, with the current date.
    void AddResult(GachaResult result);
    /// Returns the date of the newest result, or a default DateTime if there is none.
    DateTime GetRecentGachaDate() const { return results.empty() ? DateTime{} : results.front().date; }
};

/// The save record of one gacha prize. At most one of the lists has an entry.
struct GachaResultArchive {
    std::vector<WeaponWareArchive> weaponWare;
    std::vector<SuiteWareArchive> suiteWare;
    std::vector<SkillWareArchive> skillWare;
    std::vector<std::string> roleSource;
    std::int64_t dateTicks = 0;

    static void Describe(RecordBuilder<GachaResultArchive>& record);
};

/// The save record of all gacha prizes, the newest first.
struct GachaHistoryArchive {
    std::vector<GachaResultArchive> items;

    static void Describe(RecordBuilder<GachaHistoryArchive>& record);
};

} // namespace Zorvan::Game::Earlier
