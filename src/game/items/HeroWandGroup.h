#pragma once

#include "game/items/ItemTag.h"
#include "game/player/HeroItemGroupType.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

/// Identifies a group of the hero's inventory. Wands, cards and weapons refer to this asset to define their group.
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

/// Returns the group that the asset identifies, or None if `asset` is null.
inline EHeroItemGroupType GroupOf(const HeroWandGroupAsset* asset) {
    return asset ? asset->GetGroup() : EHeroItemGroupType::None;
}

} // namespace Zorvan::Game
