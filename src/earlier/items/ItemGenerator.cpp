/*
 * Keeps one list of item sources for each kind of chest and turns such a list into an offer for a
 * pickup. Init must run first, because it sets the owner, the window and the placeholders;
 * SetInventory then fills the lists. Generate either shows a pickup's earlier items again or draws
 * and spawns new ones. PickItem mounts the chosen item, MoveNext updates the lists for later
 * chests, and Cancel closes the offer. These steps are tied together by `currentPickup`, which
 * tells PickItem and Cancel which offer is open.
 */
#include "earlier/items/ItemGenerator.h"

#include <algorithm>

#include "earlier/buildings/Pickup.h"
#include "earlier/drops/FinalSource.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/heroes/Hero.h"
#include "earlier/items/Equip.h"
#include "earlier/items/ItemSource.h"
#include "earlier/items/ItemSourceCondition.h"
#include "earlier/items/ProxyItem.h"
#include "earlier/player/HeroInventory.h"
#include "earlier/player/PlayerController.h"
#include "earlier/player/SkillInventory.h"
#include "earlier/screens/battle/BattleCanvas.h"
#include "earlier/screens/battle/EarlierDropItemWindow.h"
#include "earlier/skills/ItemAttachStoneCoster.h"
#include "earlier/wares/SkillWare.h"
#include "engine/core/Describe.h"
#include "framework/basics/CollectionExtention.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(FinalSourceList, weapon, weaponDual, suite, suiteDual, plant, plantDual, exp, expDual, expFree);
ZORVAN_FIELDS(ItemGenerator, _stoneCosters, shopRerollCost, _finalSources, _fillFinalSource, _firstBattleEnterSources);

void FinalSourceList::Init(FinalGenerator* generator) {
    for (FinalSource* source : {weapon, weaponDual, suite, suiteDual, plant, plantDual, exp, expDual, expFree})
        if (source) source->Init(generator);
}

// Rewards that content leaves unset are dropped, so the result can have fewer than three entries
// and holds no null.
std::vector<FinalSource*> FinalSourceList::GetFinals(PickupType pickupType) const {
    std::vector<FinalSource*> finals;
    if (pickupType == PickupType::finalWeapon) finals = {weapon, weaponDual, expFree};
    if (pickupType == PickupType::finalSuite) finals = {suite, suiteDual, expFree};
    if (pickupType == PickupType::finalPlant) finals = {plant, plantDual, expFree};
    if (pickupType == PickupType::finalExp) finals = {exp, expDual, expFree};
    std::erase(finals, nullptr);
    return finals;
}

void ItemGenerator::Init(Hero* hero, BattleGameMode* gameMode) {
    _owner = hero;
    _gameMode = gameMode;
    // Without a game mode or canvas there is no window. Each later use tests for that, so offers
    // are still generated and stored on the pickup.
    _selectionWindow = gameMode && gameMode->canvas ? gameMode->canvas->selectionWindow.Get() : nullptr;
    if (_selectionWindow) _selectionWindow->itemGenerator = this;

    FinalGenerator* finalGenerator = gameMode ? gameMode->finalGenerator.Get() : nullptr;
    _finalSources.Init(finalGenerator);
    if (_fillFinalSource) _fillFinalSource->Init(finalGenerator);
    defaultPickup = Get<Pickup>();
    if (defaultPickup) defaultPickup->Init(this);

    itemFinalSourceWarpperList.clear();
    // One placeholder is made for each slot and reused by later offers. GeneratePickupItems reads
    // this list with at(slot), so it must hold ChoiceCount entries before the first offer.
    for (int slot = 0; slot < ChoiceCount; ++slot) {
        auto& placeholder = Node::Make("Placeholder", &GetNode()).Add<ItemFinalSourceWarpper>();
        placeholder.final = _fillFinalSource;
        itemFinalSourceWarpperList.emplace_back(&placeholder);
    }
}

void ItemGenerator::SetInventory(HeroInventory* newInventory) {
    inventory = newInventory;
    if (inventory) SetItemList(*inventory);
}

// Returns pointers to the member lists, so callers change the lists themselves. A new list must be
// added here, or used and filtered items would remain in it.
std::vector<ItemGenerator::Nodes*> ItemGenerator::GetLists() {
    return {&equipNodes,   &spellNodes, &amuletNodes, &elementNodes, &elixirNodes, &steleNodes,
            &crystalNodes, &plantNodes, &runeNodes,   &stoneNodes,   &userNodes,   &enterNodes};
}

void ItemGenerator::SetItemList(HeroInventory& heroInventory) {
    usedNodes.clear();
    const auto begin = [](Nodes& nodes, const ItemSource* tree) {
        // The root of a tree is only a container: its next nodes become the first offers. A
        // missing tree leaves its list as it is.
        if (tree) SetNodes(nodes, tree->nextNodes);
    };
    begin(equipNodes, heroInventory.equipTree);
    begin(spellNodes, heroInventory.spellTree);
    begin(amuletNodes, heroInventory.amuletTree);
    begin(elementNodes, heroInventory.elementTree);
    begin(elixirNodes, heroInventory.elixirTree);
    begin(steleNodes, heroInventory.steleTree);
    begin(crystalNodes, heroInventory.crystalTree);
    begin(plantNodes, heroInventory.plantTree);
    begin(runeNodes, heroInventory.runeTree);
    begin(stoneNodes, heroInventory.stoneTree);
    begin(userNodes, heroInventory.userTree);
    SetNodes(enterNodes, _firstBattleEnterSources);
    // The conditions of the first offers must be known before the hero's own items are processed
    // below, because MoveNext filters the lists with them.
    for (const Nodes* nodes : GetLists())
        for (ItemSource* source : *nodes) KnowCondition(*source);

    // Treat the items that the hero starts with like items taken from a chest: they unlock other items.
    const auto take = [this](Skill* owned) {
        if (Item* item = Cast<Item>(owned)) MoveNext(GetItemGroup(item->GetSource()), item);
    };
    for (const SkillGroup* group : heroInventory.groups) {
        if (!group) continue;
        take(group->skill);
        for (Skill* sub : group->subSkills) take(sub);
    }
}

// A condition is stored once even if its source is reached by several paths, so MoveNext doesn't
// apply it twice for one item.
void ItemGenerator::KnowCondition(ItemSource& source) {
    if (const Ptr<ItemSourceCondition> condition = source.GetCondition())
        CollectionExtention::AddUnique(nodeConditions, condition);
}

// Works on a copy, so later removals from a list don't change the tree it came from. Null entries
// go first, because Init is called on each remaining one.
void ItemGenerator::SetNodes(Nodes& nodes, const Nodes& values) {
    nodes = values;
    std::erase(nodes, nullptr);
    for (ItemSource* source : nodes) source->Init();
}

// A null source counts as group `none` and gives null. `userNodes` and `enterNodes` have no case
// here, so MoveNext never adds unlocked items to them, though it does remove items from them.
ItemGenerator::Nodes* ItemGenerator::GetItemGroup(const ItemSource* source) {
    switch (source ? source->group : ItemSourceGroup::none) {
    case ItemSourceGroup::equip: return &equipNodes;
    case ItemSourceGroup::spell: return &spellNodes;
    case ItemSourceGroup::amulet: return &amuletNodes;
    case ItemSourceGroup::element: return &elementNodes;
    case ItemSourceGroup::crystal: return &crystalNodes;
    case ItemSourceGroup::stele: return &steleNodes;
    case ItemSourceGroup::plant: return &plantNodes;
    case ItemSourceGroup::elixir: return &elixirNodes;
    case ItemSourceGroup::rune: return &runeNodes;
    case ItemSourceGroup::stone: return &stoneNodes;
    default: return nullptr;
    }
}

void ItemGenerator::Shop(Pickup* pickup) {
    Nodes goods;
    // An item may be in two of these lists. Adding it only once keeps it from being drawn for two
    // slots or getting a double chance.
    for (const Nodes* nodes : {&equipNodes, &spellNodes, &elementNodes})
        CollectionExtention::AddUniqueRange(goods, *nodes);
    Generate(goods, pickup, true);
}

void ItemGenerator::Vessel(Pickup*) { MoveRoomOn(); }

void ItemGenerator::Final(Pickup* pickup) {
    if (pickup) GenerateFinal(pickup, pickup->type);
}

// A null pickup stands for the default one, whose old items are cleared first so that the call
// makes a new offer. A pickup that still has items shows them again, unless its `regenerate` flag
// asks for a new draw.
void ItemGenerator::Generate(const Nodes& nodes, Pickup* pickup, bool costStone) {
    if (!pickup) {
        pickup = defaultPickup;
        if (!pickup) return;
        pickup->ClearItems();
    }
    if (!pickup->regenerate && !pickup->items.empty())
        Repick(*pickup);
    else
        GeneratePickupItems(nodes, *pickup, costStone);
}

void ItemGenerator::Repick(Pickup& pickup) {
    // PickItem takes its item from `currentPickup`, so this must point to the pickup whose items
    // are shown.
    currentPickup = &pickup;
    // Another shop may have used the price components since then, so they are bound to these items again.
    for (Item* item : pickup.items)
        if (item && item->itemAttachStoneCoster) item->itemAttachStoneCoster->PreInit(*item);
    if (_selectionWindow) _selectionWindow->Open(pickup.items, &pickup);
}

void ItemGenerator::GeneratePickupItems(const Nodes& nodes, Pickup& pickup, bool costStone) {
    if (!GetNode().IsActive() || !inventory) return;
    // This must come before the assignment below, because it needs the previous value of
    // `currentPickup` to find the offer to cancel.
    CancelOtherPickup(&pickup);
    currentPickup = &pickup;
    pickup.ClearItems();

    const std::vector<ItemSource*> sources = PickSources(nodes);
    std::vector<Ptr<Item>> items;
    // Fills every slot, so the offer always has ChoiceCount entries. If two sources were picked,
    // slots 0 and 1 get their items and slot 2 gets its placeholder. A source that fails to spawn
    // an item also leaves the placeholder in its slot. In a shop, the price depends on the slot
    // and not on the item.
    for (int slot = 0; slot < ChoiceCount; ++slot) {
        ItemSource* source = CollectionExtention::Get(sources, slot);
        Item* item =
            source ? SpawnOffer(*source, costStone ? CollectionExtention::Get(_stoneCosters, slot) : nullptr) : nullptr;
        items.emplace_back(item ? item : itemFinalSourceWarpperList.at(slot).Get());
    }
    // Generate finds the items here when the pickup is opened again, and PickItem uses the same
    // order for its index.
    pickup.items = items;
    if (_selectionWindow && pickup.regenerate)
        _selectionWindow->Show(items, &pickup);
    else if (_selectionWindow)
        _selectionWindow->Open(items, &pickup);
    // Reset only after the choice between Show and Open above has read it. If it stayed true,
    // opening the pickup again would replace the offer instead of repeating it.
    pickup.regenerate = false;
}

// Uses `inventory` and `_owner` without a test, so the caller must make sure that both are set.
// GeneratePickupItems returns early when there is no inventory.
bool ItemGenerator::CanOffer(const ItemSource& source) const {
    const auto isHeld = [&](const ItemSource* other) { return inventory->Contains(other); };
    const auto hasElement = [&](ElementType element) { return inventory->ContainsElement(element); };
    const auto hasSameKey = [&](const Skill& skill) {
        return skill.GetSource() && skill.GetSource()->skillGroupUniqueKey == source.skillGroupUniqueKey;
    };

    const Item* equip = source.GetEquip();
    // Once the inventory reports a changed magic, no further magic spells are offered.
    if (equip && equip->GetGroupId() == SkillGroupId::magicSpell && inventory->HasMagicChanged()) return false;
    // A hero without a free treasure slot could not receive a treasure.
    if (equip && InventoryGroupIdExtention::IsTreasure(equip->GetGroupId()) && !_owner->GetEmptyTreasureGroup())
        return false;
    // Sources with the same unique key exclude each other within a skill group: if the group
    // already holds a skill with this key, the source is left out. An empty key turns the rule
    // off.
    if (const Item* item = source.skillGroupUniqueKey.empty() ? nullptr : source.GetRoleItem(_owner))
        if (const SkillGroup* group = inventory->GetGroup(item->GetGroupId()); group && group->Find(hasSameKey))
            return false;
    // One held reject node is enough to refuse the source. Of the required elements and of the
    // required nodes, one match each is enough: with required nodes A and B, a hero who holds only
    // B passes. An empty list requires nothing.
    return std::ranges::none_of(source.rejectNodes, isHeld) &&
           (source.requireElements.empty() || std::ranges::any_of(source.requireElements, hasElement)) &&
           (source.requireNodes.empty() || std::ranges::any_of(source.requireNodes, isHeld));
}

std::vector<ItemSource*> ItemGenerator::PickSources(const Nodes& nodes) {
    std::vector<ItemSource*> picked, randNodes;
    for (ItemSource* source : nodes) {
        // CanOffer asks for the role item, which depends on the substitute maps that Init loads.
        // Repeated calls return at once.
        source->Init();
        if (CanOffer(*source)) (source->GetPrior() < 0 ? picked : randNodes).push_back(source);
    }
    // With priorities -1, 3 and 1, the first source is already picked and the loop draws the other
    // two by weight. With four negative priorities the loop doesn't run, and the caller uses only
    // the first three. A negative index means that nothing can be drawn, so the result may be
    // shorter than ChoiceCount.
    while (std::ssize(picked) < ChoiceCount) {
        const int index = CollectionExtention::RandomElementAt(randNodes, std::mem_fn(&ItemSource::GetPrior));
        if (index < 0) break;
        picked.push_back(randNodes[index]);
        // Removed so that the next round can't draw the same source again.
        randNodes.erase(randNodes.begin() + index);
    }
    return picked;
}

Item* ItemGenerator::SpawnOffer(ItemSource& source, ItemAttachStoneCoster* price) {
    Item* item = source.Spawn(_owner);
    if (!item) return nullptr;
    if (const PlayerController* player = PlayerController::GetMain())
        item->SetWare(player->skillInventory->GetWare(source.wareSource));
    if (price) price->PreInit(*item);
    // Outside a shop, the item falls back to a price component of its own, if it has one. In a
    // shop, the item points to the component of its slot, which later offers use as well.
    item->itemAttachStoneCoster = price ? price : item->Get<ItemAttachStoneCoster>();
    return item;
}

// The pickup may be null when a final reward is offered without a chest. `currentPickup` isn't set
// here, so PickItem doesn't handle these rewards.
void ItemGenerator::GenerateFinal(Pickup* pickup, PickupType pickupType) {
    if (!GetNode().IsActive()) return;
    CancelOtherPickup(pickup);
    const std::vector<FinalSource*> finals = _finalSources.GetFinals(pickupType);
    if (_selectionWindow)
        _selectionWindow->Open(EarlierDropItemWindow::FinalSources(finals.begin(), finals.end()), pickup);
}

// Leaves the current offer alone if `next` is the same pickup, or if the pickup is waiting for new
// items.
void ItemGenerator::CancelOtherPickup(const Pickup* next) {
    if (currentPickup && currentPickup != next && !currentPickup->regenerate) currentPickup->cancelAction.Invoke();
}

void ItemGenerator::PickItem(int index) {
    // This copy keeps the pickup at hand until the end, whatever the calls below do to
    // `currentPickup`. An invalid index returns before anything changes, so the offer stays open.
    const Ptr<Pickup> pickup = currentPickup;
    if (!pickup || !NumberExtention::IsValidIndex(index, pickup->items)) return;
    // If the hero already has this rune, Mount destroys the new one. The object still exists until the end of the
    // frame.
    Item* item = pickup->items[index];
    if (item) {
        item->Mount();
        item->itemAttachStoneCoster = nullptr;
    }
    // The chosen item leaves the list first, so that ClearItems deals only with the ones the
    // player didn't choose.
    pickup->RemoveAt(index);
    pickup->ClearItems();
    if (item) MoveNext(GetItemGroup(item->GetSource()), item);
    if (_owner) _owner->ApplyProperties();
    Cancel();
}

void ItemGenerator::Cancel() {
    // Cleared before the room moves on, so a second call finds no offer and does nothing. Only the
    // default pickup, used when Generate got null, continues the room; a real chest doesn't.
    const Pickup* closed = std::exchange(currentPickup, nullptr);
    if (closed && closed == defaultPickup.Get()) MoveRoomOn();
}

void ItemGenerator::MoveRoomOn() {
    if (Room* room = _gameMode ? _gameMode->GetRoom() : nullptr) room->MoveNext();
}

void ItemGenerator::MoveNext(Nodes* nodes, Item* item) {
    ItemSource* taken = item ? item->GetSource() : nullptr;
    if (!taken) return;
    // A finished item is recorded as used before anything is unlocked, so that `unlock` can't
    // bring it back. It is removed from all lists because it may be in more than one.
    if (nodes && item->IsGenerateDone()) {
        CollectionExtention::AddUnique(usedNodes, Ptr(taken));
        for (Nodes* list : GetLists()) std::erase(*list, taken);
    }

    const auto unlock = [&](const Ptr<ItemSource>& next) {
        // An unlocked item goes to the list of its own group, not to `nodes`: a spell can unlock a
        // rune for later rune chests.
        Nodes* list = GetItemGroup(next);
        if (!list || std::ranges::count(usedNodes, next) > 0) return;
        CollectionExtention::AddUnique(*list, next);
        KnowCondition(*next);
    };
    for (ItemSource* next : taken->GetRoleNextNodes(_owner))
        if (!next->IsHidden()) unlock(next);
    for (const ConditionItemNode& next : taken->nextConditionNodes) unlock(next.source);

    if (!nodes) return;
    // Runs last, so the conditions also filter the items unlocked just now, and conditions that
    // came with them already count.
    for (ItemSourceCondition* condition : nodeConditions)
        for (Nodes* list : GetLists()) condition->FilterNodes(*item, *list);
}

} // namespace Zorvan::Game::Earlier
