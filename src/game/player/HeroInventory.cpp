/*
 * Holds the items of a run in two ways at once: by group, which decides the main item, and by bag.
 * AddItem fills both and then tries the runes that wait for an item. InitCareer puts the first
 * items straight into their groups, and Retrieve picks the saved cards again. These cards queue in
 * pendingItems until InitAbilities mounts them together with the main items, so the three calls
 * must keep this order. All mounts share thisContext, which leads back to this inventory.
 */
#include "game/player/HeroInventory.h"

#include "game/dungeon/cards/CardTable.h"
#include "game/dungeon/directors/CardDirector.h"
#include "game/items/cards/BuilderRune.h"
#include "game/items/cards/Card.h"
#include "game/items/wands/HeroWand.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/heroes/Career.h"
#include "game/roles/heroes/Hero.h"
#include "game/roles/heroes/HeroSource.h"
#include "game/roles/heroes/HeroTable.h"
#include "game/saves/BattleStateArchive.h"
#include "tree/base/Lists.h"
#include "tree/item/ItemRouteSource.h"

namespace Zorvan::Game {

HeroInventoryLeaf::HeroInventoryLeaf() {
    // Even None gets a group, because the array has one place for each value below Count.
    for (HeroItemGroupLeaf*& group : itemGroupArray) group = New<HeroItemGroupLeaf>();
}

HeroInventoryLeaf::~HeroInventoryLeaf() = default;

HeroInventoryLeaf* HeroInventoryLeaf::Get() {
    DungeonPlayerStateLeaf* state = DungeonPlayerStateLeaf::Get();
    return state ? state->GetHeroInventory() : nullptr;
}

void HeroInventoryLeaf::Construct() {
    SkillLeaf::Construct();
    thisContext->SetContent(this);
    thisContext->SetObject(GetObject());
    for (HeroItemGroupLeaf* group : itemGroupArray) {
        group->heroInventory = this;
        ConstructLeaf(group);
    }
    ConstructLeaf(pieceBagLeaf);
    ConstructLeaf(craftBagLeaf);
    chunkRouteLeaf->SetSkill(this);
    chunkRouteLeaf->dataPtr = NewOwned<FItemRouteData>(this);
    ConstructLeaf(chunkRouteLeaf);
}

void HeroInventoryLeaf::Init(FProbe* probe) {
    SkillLeaf::Init(probe);
    pieceBagLeaf->Init(probe);
    chunkRouteLeaf->Init(probe);
}

void HeroInventoryLeaf::InitCareer(HeroSourceChunk* heroSource) {
    const FSkillOverrideDefine* own = heroSource->GetSkillOverride();
    // An override with an empty list counts as none, so the wands of the career are used.
    const bool hasOwn = own && !own->_skills.empty();
    for (const Ptr<HeroWandChunk>& wandClass : hasOwn ? own->_skills : heroSource->_career->_skills)
        SpawnIntoGroup(wandClass, wandClass->GetGroup());
    // The passive item goes to Plant, whatever group its class names.
    SpawnIntoGroup(HeroTableAsset::Get()->passiveItemClass, EHeroItemGroupType::Plant);
}

void HeroInventoryLeaf::SpawnIntoGroup(CommonItemChunk* itemClass, EHeroItemGroupType type) {
    if (auto* item = Cast<CommonItemChunk>(ItemSourceChunk::SpawnItem(itemClass, nullptr, nullptr, nullptr)))
        GetGroup(type)->AddItem(item);
}

void HeroInventoryLeaf::Retrieve(FProbe* probe) {
    isRetrieving = true;
    // The loop walks cardArchives itself, so nothing in it may call Record: push_back can
    // invalidate the iterators.
    for (const std::string& itemName : cardArchives) RetrieveCard(itemName, probe);
    isRetrieving = false;
}

void HeroInventoryLeaf::RetrieveCard(const std::string& itemName, FProbe* probe) {
    CardChunk* cardClass = CardTableAsset::Get()->GetCardClass(itemName);
    // A saved name for which the table has no card is skipped, and the others are still picked.
    if (!cardClass) return;
    CardDirectorLeaf* director = CardDirectorLeaf::Get();
    if (const auto content = director->FindOrSpawnItem(cardClass, -1, probe)) director->ExecutePickCard(content, probe);
}

void HeroInventoryLeaf::InitAbilities(HeroBranch* hero) {
    using enum EHeroItemGroupType;
    std::vector<Ptr<CommonItemChunk>> items = {GetMainItem(Main), GetMainItem(Sub), GetMainItem(Dash),
                                               GetMainItem(Magic)};
    items.insert(items.end(), pendingItems.begin(), pendingItems.end());
    for (const Ptr<CommonItemChunk>& item : items) {
        // A group without a main item has put null into the list.
        if (!IsLive(item)) continue;
        item->SetRoleObject(hero);
        if (CardLeaf* card = item->GetCard())
            card->Mount(thisContext);
        else if (HeroWandLeaf* wand = item->GetHeroWand())
            wand->Mount(thisContext);
    }
    // A second call must not mount the saved cards again.
    pendingItems.clear();
    consumeBagLeaf->Clear();
}

HeroItemGroupLeaf* HeroInventoryLeaf::GetGroup(EHeroItemGroupType type) const {
    const auto index = static_cast<std::size_t>(type);
    // A negative type becomes a huge index, so one comparison catches both ends. Button 0 asks for
    // type 1, which is Main.
    return index < itemGroupArray.size() ? itemGroupArray[index] : nullptr;
}

CommonItemChunk* HeroInventoryLeaf::GetMainItem(EHeroItemGroupType type) const {
    // Needs a type below Count, because the group is not checked for null.
    return GetGroup(type)->masterItemChunk;
}

HeroItemBagLeaf* HeroInventoryLeaf::GetBag(EHeroItemGroupType type) const {
    using enum EHeroItemGroupType;
    // Depends on the order of the enum: 1 to 6 use the bag of wands, 7 to 11 the bag of equipment,
    // and None, Plant and LimitBreak have no bag.
    if (type >= Main && type <= Contract) return wandBagLeaf;
    return type >= Talisman && type <= Elixir ? equipBagLeaf : nullptr;
}

void HeroInventoryLeaf::AddItem(CommonItemChunk* item) {
    GetGroup(item->GetGroup())->AddItem(item);
    AddToBags(item);
    if (isRetrieving) pendingItems.push_back(item);
    item->GetNode().SetParent(&GetObject()->GetNode(), false);
    // The loop needs a copy, because a rune that is attached can add others to the list.
    for (const FBuilderRuneEntity& rune : std::vector(waitingRunes)) {
        // A rune that finds no port stays in the list and is tried again when the next item is
        // added.
        if (TryAttachWaiting(rune)) RemoveWaiting(rune);
    }
}

void HeroInventoryLeaf::AddToBags(CommonItemChunk* item) {
    // An entitic item whose group has a bag goes only there. Other items are sorted by their card
    // data, and a card with both sources lands in both bags.
    if (HeroItemBagLeaf* bag = item->IsEntitic() ? GetBag(item->GetGroup()) : nullptr) return bag->AddItem(item);
    const FCardData* card = item->GetCardData();
    if (card && card->_runeSource) runeBagLeaf->AddItem(item);
    if (card && card->consumeSource) consumeBagLeaf->AddItem(item);
}

void HeroInventoryLeaf::RemoveItem(CommonItemChunk* item) {
    GetGroup(item->GetGroup())->RemoveItem(item);
    if (HeroItemBagLeaf* bag = GetBag(item->GetGroup())) bag->RemoveItem(item);
}

void HeroInventoryLeaf::RuinItem(CommonItemChunk* item) {
    // Comes first, because the removal still reads the group and the card of the item.
    RemoveItem(item);
    item->Ruin();
}

CommonItemChunk* HeroInventoryLeaf::FindItem(CommonItemChunk* itemClass) const {
    return itemClass ? GetGroup(itemClass->GetGroup())->FindItem(itemClass) : nullptr;
}

SkillLeaf* HeroInventoryLeaf::FindSkill(CommonItemChunk* itemClass) const {
    const bool hasGroup = itemClass && itemClass->GetGroup() != EHeroItemGroupType::None;
    const CommonItemChunk* item = hasGroup ? FindItem(itemClass) : nullptr;
    // Falls back to the pieces also when the group holds no live item of this class.
    return IsLive(item) ? item->GetSkill() : pieceBagLeaf->GetEntity(itemClass);
}

void HeroInventoryLeaf::AddWaiting(const FBuilderRuneEntity& rune) { waitingRunes.push_back(rune); }

void HeroInventoryLeaf::RemoveWaiting(const FBuilderRuneEntity& rune) { RemoveFirst(waitingRunes, rune); }

bool HeroInventoryLeaf::TryAttachWaiting(const FBuilderRuneEntity& rune) {
    IAttachmentPort* port = rune.GetAttachmentPort(thisContext);
    if (port) port->AddPortElement(rune.leaf, thisContext);
    return port != nullptr;
}

void HeroInventoryLeaf::Record(CommonItemChunk* cardItem) {
    const CardLeaf* card = cardItem ? cardItem->GetCard() : nullptr;
    const std::string name = card ? card->GetItemName(thisContext) : "";
    // A card that is recorded twice is stored twice, so a resumed run picks it twice.
    if (!name.empty()) cardArchives.push_back(name);
}

void HeroInventoryLeaf::Serialize(FHeroInventoryArchive& archive, FProbe*) const {
    archive = {static_cast<int>(craftBagLeaf->GetStone()), cardArchives};
}

// Replaces only the stones and the names. Retrieve must follow to turn the names into cards again.
void HeroInventoryLeaf::Deserialize(const FHeroInventoryArchive& archive, FProbe*) {
    craftBagLeaf->SetStone(archive.stoneDelta);
    cardArchives = archive.cards;
}

DungeonPlayerControllerBranch* HeroInventoryLeaf::GetPlayerController() const {
    return Cast<DungeonPlayerControllerBranch>(GetObject());
}

} // namespace Zorvan::Game
