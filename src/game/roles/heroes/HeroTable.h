#pragma once

#include <string_view>
#include <vector>

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class BattleRoleDefaultStatisticSourceAsset;
class HeroItemChunk;
class HeroPawnChunk;

/// The table of all classes of heroes.
class HeroTableAsset : public DataAsset {
    ZORVAN_CLASS(HeroTableAsset, DataAsset)
public:
    std::vector<Ptr<HeroPawnChunk>> _heroes;
    /// The item to which runes attach that strengthen the hero.
    Ptr<HeroItemChunk> passiveItemClass;
    Ptr<BattleRoleDefaultStatisticSourceAsset> defaultStatisticAsset;

    void DataLoaded() override;
    /// Returns the class with the given role name, by which saves know it, or null.
    HeroPawnChunk* FindHero(std::string_view roleName) const;

    /// Returns the table of the running game.
    static HeroTableAsset* Get();
};

} // namespace Zorvan::Game
