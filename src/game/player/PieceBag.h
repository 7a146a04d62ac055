#pragma once

#include <unordered_map>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;

/// Stores the skills of pieces by their class. Runes can refer to a piece even if the hero does not carry it as an
/// item.
class PieceBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(PieceBagLeaf, SkillLeaf)
public:
    void SetEntity(CommonItemChunk* itemClass, SkillLeaf* entity) { entityDict[itemClass] = entity; }
    SkillLeaf* GetEntity(CommonItemChunk* itemClass) const;

private:
    std::unordered_map<CommonItemChunk*, Ptr<SkillLeaf>> entityDict;
};

} // namespace Zorvan::Game
