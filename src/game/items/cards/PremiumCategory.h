#pragma once

#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// The kinds of lasting goods that a premium chest can offer.
enum class EPremiumCategory { None, Weapon, Armor, Plant, Exp };

/// Names a kind of lasting goods. A premium chest offers the cards that point at the same asset.
class PremiumCategoryAsset : public DataAsset {
    ZORVAN_CLASS(PremiumCategoryAsset, DataAsset)
public:
    EPremiumCategory GetCategory() const { return category; }

private:
    EPremiumCategory category = EPremiumCategory::None;
};

} // namespace Zorvan::Game
