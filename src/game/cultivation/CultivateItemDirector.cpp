/*
 * Creates the player's permanent items and finds equipment by its Guid. GenerateEquip makes a new
 * item and passes it to DropEquip, which puts it into the inventory and into equipDict. Materials
 * from GenerateCraft go straight into the craft bag as an amount. RuinItem undoes the registration
 * before it destroys an item, so equipDict, the hero and the bags do not keep it.
 */
#include "game/cultivation/CultivateItemDirector.h"

#include "engine/core/Log.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/descriptions/CultivateCraftDescriptor.h"
#include "game/items/descriptions/DescribeContext.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateCraftTable.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Weapon.h"
#include "game/items/equipment/WeaponTable.h"
#include "game/shell/DungeonGameMode.h"
#include "game/shell/GameSystem.h"
#include "game/shell/HomeGameMode.h"
#include "tree/emitter/Treasury.h"

namespace Zorvan::Game {

namespace {

// Logs an unknown name and returns null, so callers have to expect a null class.
template<class Table> auto* FindItemClass(const std::string& itemName) {
    auto* itemClass = Table::Get()->GetClass(itemName);
    if (!itemClass) Log::Error("Invalid itemName: '", itemName, "'.");
    return itemClass;
}

} // namespace

CultivateItemDirectorLeaf::CultivateItemDirectorLeaf() : treasury(New<TreasuryLeaf>()) {}

// The director belongs to the current game mode, with home checked before the dungeon. Returns
// null if neither exists, so code that can run outside both must check the result.
CultivateItemDirectorLeaf* CultivateItemDirectorLeaf::Get() {
    if (HomeGameModeBranch* home = HomeGameModeBranch::Get()) return home->GetCultivateItemDirector();
    DungeonGameModeBranch* dungeon = DungeonGameModeBranch::Get();
    return dungeon ? dungeon->GetCultivateItemDirector() : nullptr;
}

void CultivateItemDirectorLeaf::Construct() {
    ItemDirectorLeaf::Construct();
    GameSystem* game = GameSystem::Get();
    Node* slot = game->GetGlobalSlot()._cultivateItem;
    // Must be set before the treasury is constructed. Falls back to the node of the game if the
    // scene has no slot for these items.
    treasury->attachSlotNode = slot ? slot : &game->GetNode();
    ConstructLeaf(treasury);
}

CultivateItemChunk* CultivateItemDirectorLeaf::SpawnCultivateItem(CultivateItemChunk* itemClass, FProbe* probe) {
    return Cast<CultivateItemChunk>(
        treasury->SpawnItem(itemClass, FTransform::GetIdentity(), treasury->attachSlotNode, probe));
}

CultivateItemChunk* CultivateItemDirectorLeaf::GenerateEquip(CultivateItemChunk* equipClass, FProbe* probe) {
    CultivateItemChunk* item = SpawnCultivateItem(equipClass, probe);
    if (!item) return nullptr;
    CultivateEquipLeaf* equip = item->GetRoot()->GetEquip();
    if (!equip) {
        Log::Error(equipClass->GetNode().name, " is neither a weapon nor a piece of armor");
        // The item is not yet in the inventory or in equipDict at this point, so destroying it is
        // enough.
        item->Ruin(probe);
        return nullptr;
    }
    // The attributes are generated before DropEquip, so the item is complete when the inventory
    // receives it.
    equip->Generate(probe);
    DropEquip(item, probe);
    item->Describe(probe);
    // Only a caller that passes this kind of context gets the description back. For other probes
    // the item is still created and registered.
    if (auto* context = Cast<FCultivateDescribeContext>(probe)) {
        context->descriptor = item->GetCultivateItemDescriptor();
        context->describeSerializer = item->GetCultivateDescribeSerializer();
    }
    return item;
}

void CultivateItemDirectorLeaf::GenerateCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe) {
    CultivateItemInventoryLeaf::Get()->craftBagLeaf->AddCraft(craftClass, amount, probe);
    auto* context = Cast<FCultivateDescribeContext>(probe);
    if (!context) return;
    auto* descriptor = NewLeaf<CultivateCraftSourceDescriptorLeaf>();
    descriptor->SetCraftClass(craftClass);
    // Describes the requested amount, not what the bag accepted. If a material has a maximum of
    // 100 and the player owns 95, adding 10 gives 100 in the bag but still shows 10.
    descriptor->stackValue = static_cast<int>(amount);
    context->descriptor = descriptor;
}

// Only spawns the item. Unlike GenerateEquip, it generates no attributes and does not register the
// item, so the caller must still pass it to DropEquip.
CultivateItemChunk* CultivateItemDirectorLeaf::SpawnWeaponByName(const std::string& itemName, FProbe* probe) {
    return SpawnCultivateItem(FindItemClass<WeaponTableAsset>(itemName), probe);
}

CultivateItemChunk* CultivateItemDirectorLeaf::SpawnArmorByName(const std::string& itemName, FProbe* probe) {
    return SpawnCultivateItem(FindItemClass<ArmorTableAsset>(itemName), probe);
}

CultivateCraftChunk* CultivateItemDirectorLeaf::GetCraftClassByName(const std::string& itemName, FProbe*) const {
    return FindItemClass<CultivateCraftTableAsset>(itemName);
}

void CultivateItemDirectorLeaf::DropEquip(CultivateItemChunk* item, FProbe* probe) {
    item->GetRoot()->Spawned(probe);
    CultivateItemInventoryLeaf::Get()->AddItem(item);
    // The Guid must be final by now. If it changed later, GetEquip would not find the item and
    // RuinItem would not erase this entry. A second item with the same Guid replaces the first one
    // here, but both stay in the inventory.
    equipDict[item->GetRoot()->GetEquip()->GetGuid()] = item;
}

CultivateItemChunk* CultivateItemDirectorLeaf::DropCraft(CultivateCraftChunk* craftClass, int stack, FProbe* probe) {
    CultivateItemChunk* item = SpawnCultivateItem(craftClass, probe);
    if (!item) return nullptr;
    // Sets the stack before Spawned runs, so that code there sees the right amount. The item is
    // not added to the bag here.
    item->GetRoot()->GetCraft()->stackValue = stack;
    item->GetRoot()->Spawned(probe);
    return item;
}

// CultivateItemBagLeaf::Clear does not erase entries from equipDict itself, so callers should
// check the result with IsLive, as GetEquipByGuidString does.
CultivateItemChunk* CultivateItemDirectorLeaf::GetEquip(const Guid& guid) const {
    const auto found = equipDict.find(guid);
    return found == equipDict.end() ? nullptr : found->second.Get();
}

void CultivateItemDirectorLeaf::RuinItem(CultivateItemChunk* item, FProbe* probe) {
    // Reads the Guid while the item still exists. Materials have no entry in equipDict and skip
    // this step.
    if (const CultivateEquipLeaf* equip = item->GetRoot()->GetEquip()) equipDict.erase(equip->GetGuid());
    // Takes the item off its hero before it leaves the bag and is destroyed, so that the hero's
    // equipment does not keep a destroyed item.
    if (item->GetHolderClass()) item->Unload(probe);
    CultivateItemInventoryLeaf::Get()->RemoveItem(item);
    item->Ruin(probe);
}

} // namespace Zorvan::Game
