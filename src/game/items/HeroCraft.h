#pragma once

#include <string>

#include "game/items/ItemChunk.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "tree/item/Craft.h"

namespace Zorvan::Game {

/// Name and description of a material of a run.
class HeroCraftSourceBranch : public CraftSourceBranch {
    ZORVAN_CLASS(HeroCraftSourceBranch, CraftSourceBranch)
public:
    void OnFieldsRead() override;
    FHeroCraftDescribeData* GetDescription() { return &description; }

private:
    std::string itemName;
    FHeroCraftDescribeData description;
};

/// The class of a material that is counted during a run, such as stones.
class HeroCraftChunk : public HeroItemChunk {
    ZORVAN_CLASS(HeroCraftChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    HeroCraftSourceBranch* GetCraftSource() const { return GetDefining(*this).craftSource; }

private:
    Ptr<HeroCraftSourceBranch> craftSource;
};

} // namespace Zorvan::Game
