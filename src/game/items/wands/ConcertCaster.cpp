/*
 * Passes the use and the cancellation of a leading wand on to the card wands in its group's
 * concert list.
 */
#include "game/items/wands/ConcertCaster.h"

#include "engine/core/Describe.h"
#include "game/items/wands/CardWand.h"
#include "game/player/HeroItemGroup.h"

namespace Zorvan::Game {

void FConcertCasterDefine::Describe(RecordBuilder<FConcertCasterDefine>&) {}
ZORVAN_FIELDS(ConcertCasterSourceBranch, _concertCaster);

void ConcertCasterBehaviorLeaf::Use(FProbe* probe) {
    const HeroItemGroupLeaf* group = GetHeroWand()->GetItemGroup();
    // A wand that is not ready is skipped and does not hold up the rest.
    for (std::size_t i = 0; group && i < group->concertWandList.size(); ++i)
        if (CardWandLeaf* wand = group->concertWandList[i]; wand->CanUse(probe)) wand->Use(probe);
}

void ConcertCasterBehaviorLeaf::Cancel(FProbe* probe) {
    const HeroItemGroupLeaf* group = GetHeroWand()->GetItemGroup();
    // Use keeps no record of which wands fired, so the whole list is cancelled.
    for (std::size_t i = 0; group && i < group->concertWandList.size(); ++i) group->concertWandList[i]->Cancel(probe);
}

} // namespace Zorvan::Game
