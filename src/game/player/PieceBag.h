#pragma once

#include <unordered_map>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// Stores the skills of pieces, and finds them by the class of the piece. A piece is a card that no chest offers, but
/// to which runes refer.
class PieceBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(PieceBagLeaf, SkillLeaf)
public:
    void SetEntity(CommonItemChunk* itemClass, SkillLeaf* entity) { entityDict[itemClass] = entity; }
    SkillLeaf* GetEntity(CommonItemChunk* itemClass) const;

private:
    std::unordered_map<CommonItemChunk*, Ptr<SkillLeaf>> entityDict;
};

} // namespace Zorvan::Game
