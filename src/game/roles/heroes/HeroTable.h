#pragma once

#include <string_view>
#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class BattleRoleDefaultStatisticSourceAsset;
class HeroItemChunk;
class HeroPawnChunk;

/// The table of all hero classes.
class HeroTableAsset : public DataAsset {
    ZORVAN_CLASS(HeroTableAsset, DataAsset)
public:
    std::vector<Ptr<HeroPawnChunk>> _heroes;
    /// The template of the item that holds the hero's own runes. They strengthen the hero himself, not a wand.
    Ptr<HeroItemChunk> passiveItemClass;
    Ptr<BattleRoleDefaultStatisticSourceAsset> defaultStatisticAsset;

    void DataLoaded() override;
    /// Returns the hero class with the given role name, or null. Saves refer to a class by this name.
    HeroPawnChunk* FindHero(std::string_view roleName) const;

    /// Returns the table of the running game.
    static HeroTableAsset* Get();
};

} // namespace Zorvan::Game
