/*
 * Connects an item with its class and with the branches that make up its kind. SpawnBegin links a
 * new item to the class, and the getters for class data follow that link, while the getters for
 * skills and leaves use the item's own branches. A descriptor below the item root writes the
 * description into a view model, which HeroItemChunk creates in its constructor and fills in Init.
 */
#include "game/items/ItemChunk.h"

#include "engine/core/Describe.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/items/cards/Card.h"
#include "game/items/descriptions/CommonDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/PassiveEquip.h"
#include "game/items/wands/BattleWand.h"
#include "game/items/wands/HeroWand.h"
#include "game/roles/CommonRole.h"
#include "tree/pool/ActorPool.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(CommonItemChunk);
ZORVAN_FIELDS(HeroItemChunk, _card, _wand, passiveEquip);

void CommonItemChunk::OnConstruction() {
    ItemSourceChunk::OnConstruction();
    // An entry that is already set is kept, and without an item root none is created.
    if (GetItemRoot() && !GetActorPoolEntry()) SetActorPoolEntry(GetItemRoot()->NewLeaf<ActorPoolEntryLeaf>());
}

ItemAbility* CommonItemChunk::SpawnBegin(const FTransform& transform, Node* attachSlot, FProbe* probe) {
    LoadData();
    ItemAbility* item = ItemAbility::SpawnBegin(transform, attachSlot, probe);
    // The item may come from a template that several classes share, so it takes the name of its
    // class here.
    item->GetNode().name = GetNode().name;
    // GetCommonItemSource and the getters for class data depend on this link.
    item->SetSourceClass(this);
    item->SetRoleObject(classRoleBranch);
    return item;
}

CommonItemChunk* CommonItemChunk::GetOtherSource() const {
    CommonItemChunk* source = GetCommonItemSource();
    // A class is its own source. Returning null for it ends the recursion of the three getters
    // below, which would otherwise call themselves forever.
    return source == this ? nullptr : source;
}

FBattleWandDefine* CommonItemChunk::GetWandDefine() const {
    // An item asks its class, and the class answers null unless a subclass overrides this getter.
    return GetOtherSource() ? GetOtherSource()->GetWandDefine() : nullptr;
}
CardSourceBranch* CommonItemChunk::GetCardSource() const {
    return GetOtherSource() ? GetOtherSource()->GetCardSource() : nullptr;
}
HeroWandGroupAsset* CommonItemChunk::GetGroupAsset() const {
    return GetOtherSource() ? GetOtherSource()->GetGroupAsset() : nullptr;
}

bool CommonItemChunk::IsEntitic() const {
    const FCardData* card = GetCardBranch() ? GetCardBranch()->GetData() : nullptr;
    // Without a card branch or card data the answer is true, so wands and passive equipment count
    // as unique.
    return !card || !(Cast<AdvanceRuneSourceBranch>(card->_runeSource) || card->consumeSource);
}

SkillLeaf* CommonItemChunk::GetSkill() const {
    // The first branch that exists decides, even if its skill is null: the later kinds are then
    // not tried.
    if (const HeroWandBranch* wand = GetHeroWandBranch()) return wand->GetBarrel();
    if (const CardBranch* card = GetCardBranch()) return card->GetSkill();
    if (const CultivateItemBranch* cultivate = GetCultivate()) return cultivate->GetEquip();
    return GetPassiveEquipObject() ? GetPassiveEquipObject()->GetEquip() : nullptr;
}

HeroWandLeaf* CommonItemChunk::GetHeroWand() const {
    return GetHeroWandBranch() ? GetHeroWandBranch()->GetLeaf() : nullptr;
}
CardLeaf* CommonItemChunk::GetCard() const { return GetCardBranch() ? GetCardBranch()->GetLeaf() : nullptr; }
// Goes through the card source, so it can also answer for a class, whereas GetCard needs a card
// branch on this very object.
FCardData* CommonItemChunk::GetCardData() const { return GetCardSource() ? GetCardSource()->GetDefine() : nullptr; }

CommonSkillDescriptorLeaf* CommonItemChunk::GetDescriptor(FProbe* probe) const {
    return GetItemRoot() ? Cast<CommonSkillDescriptorLeaf>(GetItemRoot()->GetDescriptor(probe)) : nullptr;
}

bool CommonItemChunk::IsDescribable(FProbe* probe) const {
    const CommonSkillDescriptorLeaf* descriptor = GetDescriptor(probe);
    return descriptor && descriptor->IsValid();
}

void CommonItemChunk::Describe(WidgetStream* serializer, FProbe* probe) {
    // Without a valid descriptor the view model keeps its former content.
    if (IsDescribable(probe)) GetDescriptor(probe)->Describe(serializer, probe);
}
void CommonItemChunk::Describe(FProbe* probe) { Describe(GetDescribeSerializer(probe), probe); }

HeroItemChunk::HeroItemChunk() : itemDescribeSerializerLeaf(New<HeroItemWidgetStream>()) {}

void HeroItemChunk::Init(FProbe* probe) {
    CommonItemChunk::Init(probe);
    // The options for the description are either the probe itself or its parent.
    auto* asked = Cast<FHeroItemDescribeProbeContext>(probe ? probe->GetParent() : nullptr);
    // If the parent is missing or of another type, the probe itself is passed on, even if it is
    // null.
    Describe(itemDescribeSerializerLeaf, asked ? asked : probe);
}

CommonSkillWidgetStream* HeroItemChunk::GetDescribeSerializer(FProbe*) const { return itemDescribeSerializerLeaf; }
HeroItemDescriptorLeaf* HeroItemChunk::GetHeroDescriptor() const {
    return Cast<HeroItemDescriptorLeaf>(GetDescriptor());
}

} // namespace Zorvan::Game
