#pragma once

#include <unordered_map>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// Holds the skills of pieces. A rune can refer to the class of a piece although the hero carries no such item.
class PieceBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(PieceBagLeaf, SkillLeaf)
public:
    void SetEntity(CommonItemChunk* itemClass, SkillLeaf* entity) { entityDict[itemClass] = entity; }
    SkillLeaf* GetEntity(CommonItemChunk* itemClass) const;

private:
    std::unordered_map<CommonItemChunk*, Ptr<SkillLeaf>> entityDict;
};

} // namespace Zorvan::Game
