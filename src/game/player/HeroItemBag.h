#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;
class HeroCraftChunk;

/// Holds the items of one kind that the hero carries, in the order in which they were picked.
class HeroItemBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroItemBagLeaf, SkillLeaf)
public:
    std::vector<Ptr<CommonItemChunk>> itemList;

    void AddItem(CommonItemChunk* item) { itemList.push_back(item); }
    void RemoveItem(CommonItemChunk* item);
    void Clear(FProbe* probe = nullptr) override { itemList.clear(); }
};

/// Holds the skills of pieces. A rune can refer to the class of a piece although the hero carries no such item.
class PieceBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(PieceBagLeaf, SkillLeaf)
public:
    void SetEntity(CommonItemChunk* itemClass, SkillLeaf* entity) { entityDict[itemClass] = entity; }
    SkillLeaf* GetEntity(CommonItemChunk* itemClass) const;

private:
    std::unordered_map<CommonItemChunk*, Ptr<SkillLeaf>> entityDict;
};

/// Counts the materials of a run, above all the stones with which the hero pays in the shop. No amount falls below 0.
class HeroCraftBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroCraftBagLeaf, SkillLeaf)
public:
    void Construct() override;

    void AddCraft(HeroCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    /// Adds stones. A negative value takes them away.
    void AddStone(std::int64_t value, FProbe* probe = nullptr);
    std::int64_t GetStone() const;
    void SetStone(std::int64_t value);

private:
    std::unordered_map<HeroCraftChunk*, std::int64_t> craftDict;
};

} // namespace Zorvan::Game
