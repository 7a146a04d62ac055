/*
 * Describes the saved form of gacha prizes, and stamps each new prize with the current time as it
 * enters the history.
 */
#include "earlier/drops/GachaHistory.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(GachaResultArchive, weaponWare, suiteWare, skillWare, roleSource, dateTicks);
ZORVAN_RECORD(GachaHistoryArchive, items);

void GachaHistory::AddResult(GachaResult result) {
    result.date = DateTime::Now();
    if (result.quality == ItemQuality::Legend) ++legendCount;
    if (result.quality == ItemQuality::Epic) ++epicCount;
    // GetRecentGachaDate reads the first entry, so the newest result must go to the front.
    results.insert(results.begin(), result);
}

} // namespace Zorvan::Game::Earlier
