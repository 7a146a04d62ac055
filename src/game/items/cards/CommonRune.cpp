#include "game/items/cards/CommonRune.h"

#include "engine/core/Describe.h"
#include "game/items/ItemChunk.h"
#include "game/items/cards/Card.h"
#include "game/player/HeroInventory.h"
#include "game/player/HeroItemGroup.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonRuneSourceBranch);
ZORVAN_RECORD(FElementalRuneDefine, _elemental, _group, _tags);
ZORVAN_DESCRIBE(ElementalRuneSourceBranch) {
    ZORVAN_OPTIONAL(_rune, _item);
    type.Main("_rune");
}
ZORVAN_RECORD(FItemRuneDefine, _tags);
ZORVAN_DESCRIBE(ItemRuneSourceBranch) {
    ZORVAN_OPTIONAL(_rune, _item);
    type.Main("_rune");
}

std::string CommonRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string&,
                                                     FProbe* probe) {
    return propertyName == AttachTitle ? GetAttachSkillTitle(probe) : std::string(NoProperty);
}

SkillLeaf* CommonRuneSourceBranch::GetMountedLeaf() const {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    return inventory ? inventory->GetRoute()->Get(this) : nullptr;
}

void CommonRuneSourceBranch::SetCard(FCardData* value) {
    cardDefineData = value;
    if (value) value->_runeSource = this;
}

HeroItemChunk* CommonRuneSourceBranch::GetItemSource() const {
    return cardDefineData ? cardDefineData->itemSourceChunk.Get() : itemSourceChunk.Get();
}

void CommonRuneSourceBranch::GiveTagsToCard(const HeroItemTags& tags) {
    if (cardDefineData) cardDefineData->tagList = tags;
}

CommonRuneSourceBranch* CommonRuneSourceBranch::GetRuneOf(const HeroItemChunk* itemClass) {
    const CardSourceBranch* card = itemClass ? itemClass->GetCardSource() : nullptr;
    return card ? card->GetRune() : nullptr;
}

void ElementalRuneSourceBranch::DataLoaded() {
    CommonRuneSourceBranch::DataLoaded();
    GiveTagsToCard(_rune._tags);
    if (_item) _item->LoadData();
}

void ElementalRuneSourceBranch::Mount(SkillBranch* parent, FProbe*) {
    ItemGroupElementalBehaviorLeaf* behavior = HeroItemGroupLibrary::GetGroupElementalBehavior(parent);
    if (!behavior) return;
    behavior->cardBranch = Cast<CardBranch>(parent);
    behavior->elementalType = _rune._elemental;
    attachmentProbeContext->port = behavior;
    if (CommonRuneSourceBranch* rune = GetRuneOf(_item)) rune->Mount(parent, attachmentProbeContext);
    // The source outlives the run, and the port does not.
    attachmentProbeContext->port = nullptr;
}

void ItemRuneSourceBranch::DataLoaded() {
    CommonRuneSourceBranch::DataLoaded();
    GiveTagsToCard(_rune._tags);
    if (_item) _item->LoadData();
}

void ItemRuneSourceBranch::Mount(SkillBranch* parent, FProbe* probe) {
    CommonRuneSourceBranch* rune = GetRuneOf(_item);
    if (!rune) return;
    if (GetCard()) _item->GetCardData()->SetDescribe(*GetCard());
    rune->Mount(parent, probe);
}

std::string ItemRuneSourceBranch::DescribeProperty(const std::string& propertyName, const std::string& className,
                                                   FProbe* probe) {
    return DescribeOne(GetRuneOf(_item), propertyName, className, probe);
}

} // namespace Zorvan::Game
