#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonItemChunk;
class HeroCraftChunk;

/// Items of one kind that the hero carries, in the order in which they were picked up.
class HeroItemBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroItemBagLeaf, SkillLeaf)
public:
    std::vector<Ptr<CommonItemChunk>> itemList;

    void AddItem(CommonItemChunk* item) { itemList.push_back(item); }
    void RemoveItem(CommonItemChunk* item);
    void Clear(FProbe* probe = nullptr) override { itemList.clear(); }
};

/// Skills that stand for an item class although no such item is carried.
class PieceBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(PieceBagLeaf, SkillLeaf)
public:
    void SetEntity(CommonItemChunk* itemClass, SkillLeaf* entity) { entityDict[itemClass] = entity; }
    SkillLeaf* GetEntity(CommonItemChunk* itemClass) const;

private:
    std::unordered_map<CommonItemChunk*, Ptr<SkillLeaf>> entityDict;
};

/// What is counted during a run, above all the stones that shops and chests ask for. No amount falls below 0.
class HeroCraftBagLeaf : public SkillLeaf {
    ZORVAN_CLASS(HeroCraftBagLeaf, SkillLeaf)
public:
    void Construct() override;

    void AddCraft(HeroCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);
    /// A negative value pays.
    void AddStone(std::int64_t value, FProbe* probe = nullptr);
    std::int64_t GetStone() const;
    void SetStone(std::int64_t value);

private:
    std::unordered_map<HeroCraftChunk*, std::int64_t> craftDict;
};

} // namespace Zorvan::Game
