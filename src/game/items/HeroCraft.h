#pragma once

#include <string>

#include "game/items/ItemChunk.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "tree/item/Craft.h"

namespace Zorvan::Game {

/// The source of a material that only counts during a run.
class HeroCraftSourceBranch : public CraftSourceBranch {
    ZORVAN_CLASS(HeroCraftSourceBranch, CraftSourceBranch)
public:
    /// Made from the name of the template.
    std::string itemName;
    FHeroCraftDescribeData description;

    void OnFieldsRead() override;
};

/// A class of materials that only count during a run, such as stones.
class HeroCraftChunk : public HeroItemChunk {
    ZORVAN_CLASS(HeroCraftChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    HeroCraftSourceBranch* GetCraftSource() const { return GetDefining(*this).craftSource; }

private:
    Ptr<HeroCraftSourceBranch> craftSource;
};

} // namespace Zorvan::Game
