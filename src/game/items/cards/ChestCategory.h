#pragma once

#include "game/items/ItemTag.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

enum class EChestCategory {
    None,
    Feat,
    Elemental,
    Contract,
    Jade,
    Amulet,
    Elixir,
    Stele,
    Plant,
    Crystal,
    Talisman,
    Fortune,
    Stone,
    Recover,
    Shop,
    Premium,
    Regen,
    Count
};
enum class EPremiumCategory { None, Weapon, Armor, Plant, Exp };

/// Pairs chests with cards: a chest offers the cards of its own category.
class ChestCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ChestCategoryAsset, DataAsset)
public:
    void OnLoaded() override;
    EChestCategory GetCategory() const { return category; }

private:
    EChestCategory category = EChestCategory::None;
    FItemTagDescribeDefine description;
};

/// Which kind of lasting goods a premium chest offers.
class PremiumCategoryAsset : public DataAsset {
    ZORVAN_CLASS(PremiumCategoryAsset, DataAsset)
public:
    EPremiumCategory GetCategory() const { return category; }

private:
    EPremiumCategory category = EPremiumCategory::None;
};

} // namespace Zorvan::Game
