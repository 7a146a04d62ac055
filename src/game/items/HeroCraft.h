#pragma once

#include <string>

#include "game/items/ItemChunk.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "tree/item/Craft.h"

namespace Zorvan::Game {

/// The settings of a material that exists only during a run, such as stones.
class HeroCraftSourceBranch : public CraftSourceBranch {
    ZORVAN_CLASS(HeroCraftSourceBranch, CraftSourceBranch)
public:
    /// The item name. It is derived from the name of the template.
    std::string itemName;
    FHeroCraftDescribeData description;

    void OnFieldsRead() override;
};

/// The template of a material that exists only during a run, such as stones.
class HeroCraftChunk : public HeroItemChunk {
    ZORVAN_CLASS(HeroCraftChunk, HeroItemChunk)
public:
    void DataLoaded() override;
    HeroCraftSourceBranch* GetCraftSource() const { return GetDefining(*this).craftSource; }

private:
    Ptr<HeroCraftSourceBranch> craftSource;
};

} // namespace Zorvan::Game
