/*
 * Passes the affixes and the six hook sources that content sets for a buff to the lists of the
 * base class, which must be filled before its DataLoaded runs.
 */
#include "game/spells/CommonBuffBuilder.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCommonBuffBuilderDefine, affixes, affect, stack, suffice, refresh, reduce, defect);
ZORVAN_DESCRIBE(CommonBuffBuilderSourceBranch) {
    ZORVAN_OPTIONAL(buffBuilder);
    type.Main("buffBuilder");
}

void CommonBuffBuilderSourceBranch::DataLoaded() {
    affixSourceList = buffBuilder.affixes;
    hookSources = {buffBuilder.affect,  buffBuilder.stack,  buffBuilder.suffice,
                   buffBuilder.refresh, buffBuilder.reduce, buffBuilder.defect};
    BuffBuilderSourceBranchBase::DataLoaded();
}

} // namespace Zorvan::Game
