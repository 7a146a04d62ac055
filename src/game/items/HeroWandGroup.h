#pragma once

#include "game/items/ItemTag.h"
#include "game/player/HeroItemGroupType.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// Names a group of the hero's inventory. Wands, cards and weapons point at such an asset to say where they belong.
class HeroWandGroupAsset : public DataAsset {
    ZORVAN_CLASS(HeroWandGroupAsset, DataAsset)
public:
    void OnLoaded() override;
    EHeroItemGroupType GetGroup() const { return _group; }
    const FItemTagDescribeDefine& GetDescription() const { return _description; }

private:
    EHeroItemGroupType _group = EHeroItemGroupType::None;
    FItemTagDescribeDefine _description;
};

/// Returns the group that the asset names, and None for null.
inline EHeroItemGroupType GroupOf(const HeroWandGroupAsset* asset) {
    return asset ? asset->GetGroup() : EHeroItemGroupType::None;
}

} // namespace Zorvan::Game
