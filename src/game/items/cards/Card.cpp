/*
 * Builds a card from its content settings and runs its parts: a wand, a rune and a consumable.
 * Loading links the parts to one FCardData, which CardBranch::Construct passes to its CardLeaf;
 * the leaf then creates the wand leaf and a descriptor that fits the kind of card. Pick only
 * stores the item in the inventory, while Mount starts the parts. The card does not own its
 * mounted rune but asks the shared rune source for it, so copies of one class see the same rune
 * and its rank.
 */
#include "game/items/cards/Card.h"

#include "engine/core/Describe.h"
#include "game/dungeon/cards/DropGraph.h"
#include "game/emitters/BattleBarrel.h"
#include "game/items/cards/AdvanceRune.h"
#include "game/items/cards/CommonConsume.h"
#include "game/items/cards/CommonRune.h"
#include "game/items/cards/ElementalRune.h"
#include "game/items/cards/ShopConsume.h"
#include "game/items/descriptions/AutoFillDescription.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/descriptions/DescribeDefine.h"
#include "game/items/descriptions/HeroItemDescriptor.h"
#include "game/items/descriptions/ItemWidgetStream.h"
#include "game/items/descriptions/RuneDescriptor.h"
#include "game/items/wands/BattleWand.h"
#include "game/items/wands/CardWand.h"
#include "game/player/HeroInventory.h"
#include "game/roles/heroes/Hero.h"
#include "game/stats/Modifier.h"
#include "tree/stat/Descriptor.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FCardData, _baseQuality, _chest);
ZORVAN_DESCRIBE(CardSourceBranch) {
    ZORVAN_OPTIONAL(itemName, _card, _wand, _rune, comsume, _description);
    type.Main("_card");
}
ZORVAN_DESCRIBE(CardHolderChunk) { ZORVAN_REQUIRED(_cardSource); }
ZORVAN_REGISTER(CardChunk, PieceChunk, CardBranch);

void FCardData::SetDescribe(const FCardData& other) {
    _baseQuality = other._baseQuality;
    _chest = other._chest;
    // Copies only the pointer, so both cards show the same description object. Parts, tags and
    // group remain this card's own.
    descriptionData = other.descriptionData;
}

HeroWandGroupAsset* FCardData::GetGroupAsset() const {
    // If there is wand data, its group is final: the rune is not asked, even if that group is
    // null.
    if (heroWandData) return heroWandData->_group;
    return _runeSource ? _runeSource->GetGroupAsset() : nullptr;
}

bool FCardData::IsConcert() const {
    return std::ranges::any_of(
        tagList, [](const Ptr<HeroItemTagAsset>& tag) { return tag && tag->GetTag() == EHeroItemTagType::Concert; });
}

ItemGroupElementalBehaviorLeaf* FCardData::GetGroupElementalBehavior() const {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    return GetGroupElementalBehavior(inventory ? inventory->GetGroup(GetGroup()) : nullptr);
}

ItemGroupElementalBehaviorLeaf* FCardData::GetGroupElementalBehavior(HeroItemGroupLeaf* itemGroup) const {
    if (!itemGroup) return nullptr;
    return IsConcert() ? itemGroup->concertElementalBehavior : itemGroup->elementalBehavior;
}

void CardSourceBranch::OnFieldsRead() { AutoFillDescriptionLibrary::FillItemName(itemName, "Card", *this); }

void CardSourceBranch::DataLoaded() {
    BattleEquipSourceBranch::DataLoaded();
    _card.sourceBranch = this;
    auto load = [this](const auto& part) {
        if (!part) return;
        // Must precede LoadData, because a part may write to its card while it loads.
        // PortRuneSourceBranch::DataLoaded, for example, gives its tags to the card.
        part->SetCard(&_card);
        part->LoadData();
    };
    load(_wand);
    load(_rune);
    load(comsume);
    // Comes after the parts are loaded, because the description may be the one of the wand.
    _card.descriptionData = GetDescription();
}

FBattleWandDefine* CardSourceBranch::GetWand() const { return _wand ? _wand->GetWand() : nullptr; }
const FHeroItemDescribeDefine* CardSourceBranch::GetDescription() const {
    if (_description) return _description->GetDescription();
    return GetWand() ? GetWand()->descriptionData : nullptr; // used if the card has no description of its own
}

void CardHolderChunk::DataLoaded() {
    HeroItemChunk::DataLoaded();
    if (!_cardSource) return;
    // Set before loading, so the link to the template already exists when the parts load.
    _cardSource->GetDefine()->itemSourceChunk = this;
    _cardSource->LoadData();
}

HeroWandGroupAsset* CardHolderChunk::GetGroupAsset() const {
    return GetCardData() ? GetCardData()->GetGroupAsset() : nullptr;
}

// The board is created here and not in Construct, so GetModifierBoard returns one even for a card
// without data.
CardLeaf::CardLeaf() : modifierBoardLeaf(New<ModifierBoardLeaf>()) {}

void CardLeaf::Construct() {
    BattleEquipLeaf::Construct();
    ConstructLeaf(modifierBoardLeaf);
    // Such a card gets neither a wand nor a descriptor, so both pointers stay null and users must
    // check them.
    if (!thisData) return;
    if (thisData->wandData) {
        cardWandLeaf = NewFor<CardWandLeaf>(this);
        cardWandLeaf->wandDefineData = thisData->wandData;
        cardWandLeaf->heroWandDefineData = thisData->heroWandData;
        cardWandLeaf->Construct();
    }
    itemDescriptorLeaf = NewDescriptor();
    itemDescriptorLeaf->SetSkill(GetCard());
    itemDescriptorLeaf->SetDescription(thisData->descriptionData);
}

HeroItemDescriptorLeaf* CardLeaf::NewDescriptor() {
    // The first match wins: a rune of one of these two kinds decides the descriptor even if the
    // card also has a shop consumable.
    if (auto* advance = Cast<AdvanceRuneSourceBranch>(GetRuneSource())) {
        auto* descriptor = NewLeaf<AdvanceRuneDescriptorLeaf>();
        descriptor->sourceBranch = advance;
        return descriptor;
    }
    if (auto* elemental = Cast<ElementalRuneSourceBranch>(GetRuneSource())) {
        auto* descriptor = NewLeaf<ElementalRuneDescriptorLeaf>();
        descriptor->sourceBranch = elemental;
        return descriptor;
    }
    if (Cast<ShopConsumeSourceBranch>(thisData->consumeSource)) return NewLeaf<ShopConsumeDescriptorLeaf>();
    return NewLeaf<HeroItemDescriptorLeaf>();
}

void CardLeaf::Init(FProbe* probe) {
    BattleEquipLeaf::Init(probe);
    // Init also runs when a card is used again, and affixes from its previous use must not stay on
    // the board.
    modifierBoardLeaf->GetAffixes().clear();
    if (cardWandLeaf) cardWandLeaf->Init(probe);
    // The consumable is created once and then reused. Clear sets only consumePtr to null, so the
    // next Init restores it from keptConsume.
    if (!keptConsume && thisData && thisData->consumeSource)
        keptConsume = thisData->consumeSource->GetConsume<CommonConsumeLeaf>(this, probe);
    consumePtr = keptConsume;
    if (auto* descriptor = Cast<ShopConsumeDescriptorLeaf>(itemDescriptorLeaf)) {
        descriptor->consumePtr = consumePtr;
        // Forgets the card sold in an earlier use. Spawned sets the descriptor of the new one.
        descriptor->cardDescriptorLeaf = nullptr;
    }
}

void CardLeaf::Clear(FProbe* probe) {
    // consumePtr is already null while the consumable clears itself, so code called from there no
    // longer finds it through this card.
    if (CommonConsumeLeaf* consume = std::exchange(consumePtr, nullptr)) consume->Clear(probe);
    BattleEquipLeaf::Clear(probe);
}

void CardLeaf::Update(float deltaTime, FProbe* probe) {
    BattleEquipLeaf::Update(deltaTime, probe);
    if (cardWandLeaf) cardWandLeaf->Update(deltaTime, probe);
}

void CardLeaf::Spawned(FProbe* probe) {
    BattleEquipLeaf::Spawned(probe);
    // Init sets consumePtr, so it must run before Spawned. For a card that is not a shop slot the
    // cast gives null, DropCard is not called and the descriptor stays unchanged.
    auto* shop = Cast<ShopConsumeLeaf>(consumePtr);
    const auto* sold = Cast<HeroItemChunk>(shop ? shop->DropCard(probe) : nullptr);
    auto* descriptor = Cast<ShopConsumeDescriptorLeaf>(itemDescriptorLeaf);
    if (sold && descriptor) descriptor->cardDescriptorLeaf = sold->GetHeroDescriptor();
}

void CardLeaf::Pick(FProbe*) {
    // Does not add a card that represents a slot of the shop. Otherwise the next visit to the shop would find it in the
    // inventory and sell the same card again.
    if (Cast<ShopConsumeLeaf>(consumePtr)) return;
    if (HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get()) inventory->AddItem(Cast<CommonItemChunk>(GetOwner()));
}

void CardLeaf::Mount(FProbe* probe) {
    BattleEquipLeaf::Mount(probe);
    if (!thisData) return;
    if (cardWandLeaf) cardWandLeaf->Mount(probe);
    // All copies of a class share this source. With an AdvanceRuneSourceBranch, mounting the first
    // copy creates the modifier, and mounting a second copy raises its rank.
    if (CommonRuneSourceBranch* rune = GetRuneSource()) rune->Mount(GetSkillObject(), probe);
    if (consumePtr) consumePtr->Pick(probe);
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    if (const DropGraphSourceBranch* source = thisData->dropGraphSource; source && inventory)
        if (auto* node = Cast<DropNodeLeaf>(inventory->GetRoute()->Get(source))) node->Pass(probe);
}

void CardLeaf::Unload(FProbe* probe) {
    BattleEquipLeaf::Unload(probe);
    // Stays last, because it destroys the item to which this leaf belongs.
    if (HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get()) inventory->RuinItem(Cast<CommonItemChunk>(GetOwner()));
}

std::string CardLeaf::DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) {
    if (cardWandLeaf) {
        // For a card with a wand, the attach title is the title of the main item in its group.
        // Without such an item or its view, the wand answers like for other properties.
        const HeroItemGroupLeaf* group = propertyName == CommonRuneSourceBranch::AttachTitle ? GetItemGroup() : nullptr;
        const CommonItemChunk* master = group ? group->masterItemChunk.Get() : nullptr;
        if (const CommonSkillWidgetStream* view = master ? master->GetDescribeSerializer(probe) : nullptr)
            return HeroItemDescriptorLeaf::ToPropertyColorText(view->GetTitle());
        return cardWandLeaf->DescribeProperty(propertyName, className, probe);
    }
    if (!GetRuneSource()) return DescribeOne(consumePtr, propertyName, className, probe);
    // A card on offer may have a rune that is not mounted yet, so the source answers from its
    // settings. Otherwise the mounted rune is asked.
    if (FHeroItemDescribeProbeContext::IsLoot(probe))
        return GetRuneSource()->DescribeProperty(propertyName, className, probe);
    return DescribeOne(GetRune(), propertyName, className, probe);
}

std::string CardLeaf::GetItemName(FProbe* probe) const {
    if (consumePtr) return consumePtr->GetItemName(probe);
    // The name is empty if the card has a consumable but consumePtr is null, which is the case
    // before Init and after Clear.
    return thisData && !thisData->consumeSource.Get() ? thisData->sourceBranch->GetItemName() : std::string();
}

TagDescribes CardLeaf::GetTagDescribes(FProbe*) const {
    if (!thisData) return {};
    return DescribeTags(GetRuneSource() ? GetRuneSource()->GetGroupAsset() : nullptr, thisData->tagList);
}

SkillLeaf* CardLeaf::GetSkill() const { return cardWandLeaf ? cardWandLeaf->GetBarrel() : GetRune(); }
SkillLeaf* CardLeaf::GetRune() const { return GetRuneSource() ? GetRuneSource()->GetMountedLeaf() : nullptr; }

bool CardLeaf::HasNextRank() const {
    // The cast also gives null for a mounted rune of another kind, so only runes with ranks can
    // return true.
    const auto* modifier = Cast<AdvanceModifierLeaf>(GetRune());
    return modifier && modifier->HasNextRank();
}

HeroItemGroupLeaf* CardLeaf::GetItemGroup() const {
    const HeroInventoryLeaf* inventory = HeroInventoryLeaf::Get();
    return inventory && thisData ? inventory->GetGroup(thisData->GetGroup()) : nullptr;
}

DescriptorLeaf* CardLeaf::GetDescriptor(FProbe*) { return itemDescriptorLeaf; }
HeroBranch* CardLeaf::GetHero() const { return Cast<HeroBranch>(GetRoleObject()); }
CardBranch* CardLeaf::GetCard() const { return Cast<CardBranch>(GetObject()); }

void CardBranch::Edit() {
    BattleEquipBranch::Edit();
    cardLeaf->SetObject(this);
    EnrolLeaf(cardLeaf);
}

void CardBranch::Construct() {
    BattleEquipBranch::Construct();
    // Must be set before the leaf is constructed, because CardLeaf::Construct chooses the wand and
    // the descriptor from it.
    if (const auto* item = Cast<CommonItemChunk>(GetOwner())) cardLeaf->thisData = item->GetCardData();
    cardLeaf->Construct();
}

void CardBranch::Init(FProbe* probe) {
    BattleEquipBranch::Init(probe);
    // Without a wand that needs updates, the branch is disabled, and OnFrame does not run for it.
    SetEnabled(cardLeaf->GetWand() && cardLeaf->GetWand()->ShouldUpdate());
}

void CardBranch::Clear(FProbe* probe) {
    // The wand is cleared here because CardLeaf::Clear handles only the consumable.
    if (CardWandLeaf* wand = cardLeaf->GetWand()) wand->Clear(probe);
    BattleEquipBranch::Clear(probe);
}

void CardBranch::Cancel(FProbe* probe) {
    if (CardWandLeaf* wand = cardLeaf->GetWand()) wand->Cancel(probe);
}

std::string CardBranch::DescribeProperty(const std::string& propertyName, const std::string& className, FProbe* probe) {
    return cardLeaf->DescribeProperty(propertyName, className, probe);
}

TagDescribes CardBranch::GetTagDescribes(FProbe* probe) {
    const CardWandLeaf* wand = cardLeaf->GetWand();
    // A wand without hero settings does not answer for the tags. The card then uses the group of
    // its rune and its own tag list.
    return wand && wand->heroWandDefineData ? wand->GetTagDescribes(probe) : cardLeaf->GetTagDescribes(probe);
}

ItemGroupElementalBehaviorLeaf* CardBranch::GetGroupElementalBehavior() const {
    return GetData() ? GetData()->GetGroupElementalBehavior() : nullptr;
}

} // namespace Zorvan::Game
