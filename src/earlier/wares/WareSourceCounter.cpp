/*
 * Combines and scales lists of ware counts, changing the given list in place.
 */
#include "earlier/wares/WareSourceCounter.h"

#include <algorithm>
#include <cmath>

#include "earlier/wares/WareSource.h"
#include "engine/core/Describe.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(WareSourceCounter, source, count);

void WareSourceListFunction::Merge(std::vector<WareSourceCounter>& list, const std::vector<WareSourceCounter>& other) {
    for (const WareSourceCounter& added : other) {
        // Later entries of `other` also find those appended here, so a source that `other` names
        // twice still gets one entry.
        const auto same = std::ranges::find(list, added.source, &WareSourceCounter::source);
        if (same == list.end())
            list.push_back(added);
        else
            same->count += added.count;
    }
}

void WareSourceListFunction::ScaleCount(std::vector<WareSourceCounter>& list, float scale) {
    // A count that falls to 0 stays in the list.
    for (WareSourceCounter& counter : list)
        counter.count = static_cast<int>(std::floor(static_cast<float>(counter.count) * scale));
}

} // namespace Zorvan::Game::Earlier
