#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The kinds of items that a premium chest can offer. The player keeps them after the run.
enum class EPremiumCategory { None, Weapon, Armor, Plant, Exp };

/// Identifies a kind of item that the player keeps after the run. A card that refers to this asset is offered only by
/// premium chests for this kind.
class PremiumCategoryAsset : public DataAsset {
    ZORVAN_CLASS(PremiumCategoryAsset, DataAsset)
public:
    EPremiumCategory GetCategory() const { return category; }

private:
    EPremiumCategory category = EPremiumCategory::None;
};

} // namespace Zorvan::Game
