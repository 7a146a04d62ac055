#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "earlier/drops/WareDropList.h"
#include "earlier/wares/WareArchive.h"
#include "engine/core/DateTime.h"

namespace Zorvan::Game::Earlier {

/// What one roll has given.
struct GachaResult {
    ItemQuality quality = ItemQuality::Normal; ///< Normal, Epic or Legend. It is not saved.
    int winRollCount = 0;                      ///< For a legend: how many rolls it took.
    Ptr<Actor> dropItem;                       ///< A ware, a role or null.
    DateTime date;                             ///< In local time. Only the history's entries have one.

    std::string GetDateText() const { return date.ToString("yyyy/MM/dd HH:mm"); }
};

/// What one press of a button has given, in the order of the rolls.
struct GachaRollResult : WareDropResult {
    std::vector<GachaResult> gachaResults;
};

/// All that the player has ever rolled.
struct GachaHistory {
    std::vector<GachaResult> results;   ///< The newest comes first.
    int legendCount = 0, epicCount = 0; ///< These count only the rolls of this visit home.

    /// Enters a result with the present date.
    void AddResult(GachaResult result);
    /// Returns the date of the newest result, or the beginning of time.
    DateTime GetRecentGachaDate() const { return results.empty() ? DateTime{} : results.front().date; }
};

/// A saved result. At most one of its lists has an entry.
struct GachaResultArchive {
    std::vector<WeaponWareArchive> weaponWare;
    std::vector<SuiteWareArchive> suiteWare;
    std::vector<SkillWareArchive> skillWare;
    std::vector<std::string> roleSource;
    std::int64_t dateTicks = 0;

    static void Describe(RecordBuilder<GachaResultArchive>& record);
};

/// The saved results, the newest first.
struct GachaHistoryArchive {
    std::vector<GachaResultArchive> items;

    static void Describe(RecordBuilder<GachaHistoryArchive>& record);
};

} // namespace Zorvan::Game::Earlier
