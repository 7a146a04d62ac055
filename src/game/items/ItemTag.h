#pragma once

#include <vector>

#include "engine/core/Values.h"
#include "framework/texts/CultureText.h"
#include "game/items/ItemQuality.h"
#include "tree/base/DataAsset.h"

namespace Zorvan::Game {

class HeroWandGroupAsset;

/// The tags that have a meaning in the code. All other tags are only displayed.
enum class EHeroItemTagType { None, Concert, Aoe, Count };

/// How a tag is shown: its text, and its color on dark and on light backgrounds.
struct FItemTagDescribeDefine {
    CultureText _title;
    Color _darkStyleColor = Color{1, 1, 1, 1};
    Color _lightStyleColor = Color{1, 1, 1, 1};

    static void Describe(RecordBuilder<FItemTagDescribeDefine>& record);
};

/// The tags of an item in the order in which they are shown. None of the pointers is null.
using TagDescribes = std::vector<const FItemTagDescribeDefine*>;

/// Interface for objects that know the quality and the tags of an item.
class IItemInfoDescribable {
public:
    virtual ~IItemInfoDescribable() = default;
    virtual ItemQuality GetQuality(FProbe* probe = nullptr) = 0;
    virtual TagDescribes GetTagDescribes(FProbe* probe = nullptr) = 0;
};

/// A tag that items can have, such as "concert".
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

/// Returns the description of `group`, followed by the descriptions of `tags`. `group` may be null.
TagDescribes DescribeTags(const HeroWandGroupAsset* group, const HeroItemTags& tags = {});

} // namespace Zorvan::Game
