#pragma once

#include "game/items/ItemTag.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The kinds of chests in a dungeon. Each kind offers different cards.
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

/// Identifies a kind of chest. Chests and cards refer to this asset, and a chest offers the cards that refer to the
/// same asset.
class ChestCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ChestCategoryAsset, DataAsset)
public:
    /// The description of the category as a tag. No screen shows it at present.
    FItemTagDescribeDefine description;

    void OnLoaded() override;
    EChestCategory GetCategory() const { return category; }

private:
    EChestCategory category = EChestCategory::None;
};

} // namespace Zorvan::Game
