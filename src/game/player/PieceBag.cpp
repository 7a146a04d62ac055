/*
 * Looks up the skill of a piece without adding an entry for an unknown class.
 */
#include "game/player/PieceBag.h"

namespace Zorvan::Game {

SkillLeaf* PieceBagLeaf::GetEntity(CommonItemChunk* itemClass) const {
    const auto found = entityDict.find(itemClass);
    return found == entityDict.end() ? nullptr : found->second.Get();
}

} // namespace Zorvan::Game
