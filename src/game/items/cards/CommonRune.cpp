/*
 * Links a rune with its card in both directions and finds the leaf that the rune has created.
 * SetCard stores both pointers, so it must run before GetItemSource and GiveTagsToCard have any
 * use; without a card they return null or do nothing.
 */
#include "game/items/cards/CommonRune.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroInventory.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonRuneSourceBranch);

std::string CommonRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                     FProbe* probe) {
    return propertyName == AttachTitle ? GetAttachSkillTitle(probe) : std::string(NoProperty);
}

SkillLeaf* CommonRuneSourceBranch::GetMountedLeaf() const {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    // The lookup key is this source object itself, so later copies that share the source find the
    // same leaf.
    return inventory ? inventory->GetRoute()->Get(this) : nullptr;
}

void CommonRuneSourceBranch::SetCard(FCardData* value) {
    cardDefineData = value;
    if (value) value->_runeSource = this;
}

HeroItemChunk* CommonRuneSourceBranch::GetItemSource() const {
    return cardDefineData ? cardDefineData->itemSourceChunk.Get() : nullptr;
}

void CommonRuneSourceBranch::GiveTagsToCard(const HeroItemTags& tags) {
    if (cardDefineData) cardDefineData->tagList = tags;
}

CommonRuneSourceBranch* CommonRuneSourceBranch::GetRuneOf(const HeroItemChunk* itemClass) {
    const CardSourceBranch* card = itemClass ? itemClass->GetCardSource() : nullptr;
    return card ? card->GetRune() : nullptr;
}

} // namespace Zorvan::Game
