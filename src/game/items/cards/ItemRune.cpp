/*
 * Forwards mounting and property descriptions to the rune of another card. The only thing this
 * rune adds itself is its tags, which go to its own card at loading.
 */
#include "game/items/cards/ItemRune.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FItemRuneDefine, _tags);
ZORVAN_DESCRIBE(ItemRuneSourceBranch) {
    ZORVAN_OPTIONAL(_rune, _item);
    type.Main("_rune");
}

void ItemRuneSourceBranch::DataLoaded() {
    CommonRuneSourceBranch::DataLoaded();
    GiveTagsToCard(_rune._tags);
    if (_item) _item->LoadData();
}

void ItemRuneSourceBranch::Mount(SkillBranch* parent, FProbe* probe) {
    CommonRuneSourceBranch* rune = GetRuneOf(_item);
    if (!rune) return;
    // Here _item can't be null, because GetRuneOf returns null for a null template and Mount has
    // then already returned.
    if (GetCard()) _item->GetCardData()->SetDescribe(*GetCard());
    rune->Mount(parent, probe);
}

std::string ItemRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    return DescribeOne(GetRuneOf(_item), propertyName, className, probe);
}

} // namespace Zorvan::Game
