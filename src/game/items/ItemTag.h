#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "game/items/ItemQuality.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

enum class EHeroItemTagType { None, Concert, Aoe, Count };

/// The text of a tag line, with its colour on dark and on light backgrounds.
struct FItemTagDescribeDefine {
    const CultureText& GetTitle() const { return _title; }

    CultureText _title;
    Color _darkStyleColor = Color{1, 1, 1, 1};
    Color _lightStyleColor = Color{1, 1, 1, 1};
    static void Describe(RecordBuilder<FItemTagDescribeDefine>& record);
};
/// Tag lines in the order in which they are shown. They belong to assets, and none is missing.
using TagDescribes = std::vector<const FItemTagDescribeDefine*>;

/// The part of an item that knows its quality and its tags.
class IItemInfoDescribable {
public:
    virtual ~IItemInfoDescribable() = default;
    virtual ItemQuality GetQuality(FProbe* probe = nullptr) = 0;
    virtual TagDescribes GetTagDescribes(FProbe* probe = nullptr) = 0;
};

/// One label of items, such as "concert".
class HeroItemTagAsset : public DataAsset {
    ZORVAN_CLASS(HeroItemTagAsset, DataAsset)
public:
    void OnLoaded() override;
    EHeroItemTagType GetTag() const { return _tag; }
    const FItemTagDescribeDefine& GetDescription() const { return _description; }

private:
    EHeroItemTagType _tag = EHeroItemTagType::None;
    FItemTagDescribeDefine _description;
};
using HeroItemTags = std::vector<Ptr<HeroItemTagAsset>>;

/// An item group as content names it, with the tag line that stands for it.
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

inline EHeroItemGroupType GroupOf(const HeroWandGroupAsset* asset) {
    return asset ? asset->GetGroup() : EHeroItemGroupType::None;
}
/// The line of a group, when there is one, and then those of the tags.
TagDescribes DescribeTags(const HeroWandGroupAsset* group, const HeroItemTags& tags = {});

} // namespace Zorvan::Game
