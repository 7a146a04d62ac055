/*
 * Completes the description of a tag once its asset is loaded, and gathers descriptions for
 * display.
 */
#include "game/items/ItemTag.h"

#include "engine/core/Describe.h"
#include "game/items/HeroWandGroup.h"
#include "game/items/descriptions/AutoFillDescription.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FItemTagDescribeDefine, _title, _darkStyleColor, _lightStyleColor);
ZORVAN_FIELDS(HeroItemTagAsset, _tag, _description);

void HeroItemTagAsset::OnLoaded() { AutoFillDescriptionLibrary::FillUntitled(_description, "Tag", GetName()); }

TagDescribes DescribeTags(const HeroWandGroupAsset* group, const HeroItemTags& tags) {
    // The pointers lead into the assets, so the list must not outlive them.
    TagDescribes lines;
    if (group) lines.push_back(&group->GetDescription());
    // Null entries are skipped and duplicates stay: a group with the tags A, null and B gives
    // three lines.
    for (const Ptr<HeroItemTagAsset>& tag : tags)
        if (tag) lines.push_back(&tag->GetDescription());
    return lines;
}

} // namespace Zorvan::Game
