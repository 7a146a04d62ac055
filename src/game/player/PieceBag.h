#pragma once

#include <unordered_map>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// Contains the skills of pieces. A piece is a card that no chest offers: it is activated by the rune of another card.
/// Each skill is found by the class of its piece.
class PieceBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(PieceBagLeaf, SkillLeaf)
public:
    void SetEntity(CommonItemChunk* itemClass, SkillLeaf* entity) { entityDict[itemClass] = entity; }
    SkillLeaf* GetEntity(CommonItemChunk* itemClass) const;

private:
    std::unordered_map<CommonItemChunk*, Ptr<SkillLeaf>> entityDict;
};

} // namespace Zorvan::Game
