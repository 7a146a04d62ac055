#pragma once

#include "game/items/ItemTag.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The kinds of chests in a dungeon. Each kind offers cards of its own.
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

/// Names a kind of chest. Chests and cards both point at such an asset, and a chest offers the cards that point at its
/// own.
class ChestCategoryAsset : public DataAsset {
    ZORVAN_CLASS(ChestCategoryAsset, DataAsset)
public:
    /// How the category would be shown as a tag. No screen shows it so far.
    FItemTagDescribeDefine description;

    void OnLoaded() override;
    EChestCategory GetCategory() const { return category; }

private:
    EChestCategory category = EChestCategory::None;
};

} // namespace Zorvan::Game
