/*
 * Keeps a row per player, game and day whose numbers only grow, so reports may arrive late, twice
 * or from several machines. FindLatest then joins the latest day's time with the highest spending
 * of this month.
 */
#include "backend/identity/PlayDays.h"

#include <cmath>

#include "backend/store/Clock.h"
#include "service/common/TimeUtil.h"

namespace Zorvan::Backend {

using Quorlimend::Utils::TimeUtil;

bool PlayDay::IsPlausible() const {
    // A day far ahead would hide all honest ones. The player's time zone may be a day ahead, though.
    const std::int32_t tomorrow = TimeUtil::Subtract2000_01_01Day(DateTime::Now()) + 1;
    // An infinite sum must not get in, since max would keep it for good.
    return day >= 0 && day <= tomorrow && seconds >= 0 && seconds <= Day && std::isfinite(spentInMonth) &&
           spentInMonth >= 0;
}

void PlayDays::Report(const PlayerKey& player, const PlayDay& report) {
    // With 3600 seconds known, a late 1800 changes nothing, while 5400 counts.
    database.Run("INSERT INTO play_days VALUES (?1, ?2, ?3, ?4, ?5) ON CONFLICT (id, game, day) "
                 "DO UPDATE SET seconds = max(seconds, ?4), spent_in_month = max(spent_in_month, ?5)",
                 player.id, player.game, report.day, report.seconds, report.spentInMonth);
}

std::optional<PlayDay> PlayDays::FindLatest(const PlayerKey& player) const {
    const DateTime now = DateTime::Now();
    // On the 15th this goes back 14 days, to the 1st, so sums from earlier months drop out.
    const std::int32_t firstOfMonth = TimeUtil::Subtract2000_01_01Day(now) - (now.GetParts().day - 1);
    const auto row = database.Find(
        "SELECT day, seconds, (SELECT max(spent_in_month) FROM play_days WHERE id = ?1 AND game = ?2 AND day >= ?3) "
        "FROM play_days WHERE id = ?1 AND game = ?2 ORDER BY day DESC",
        player.id, player.game, firstOfMonth);
    if (!row) return std::nullopt;
    return PlayDay{static_cast<std::int32_t>(row->Integer(0)), static_cast<std::int32_t>(row->Integer(1)),
                   static_cast<float>(row->Real(2))};
}

} // namespace Zorvan::Backend
