/*
 * Sends each item to the bag for its kind, and clears, loads and saves the bags as a group.
 * Adding, removing and finding all choose the bag through GetBag. Purchases and dissolutions are
 * saved in a fixed order instead, with a call to the archive system between the two sides of the
 * exchange.
 */
#include "game/cultivation/CultivateItemInventory.h"

#include "game/cultivation/CultivateState.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/Weapon.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game {

CultivateItemInventoryLeaf* CultivateItemInventoryLeaf::Get() {
    CultivateStateLeaf* state = CultivateStateLeaf::Get();
    return state ? state->cultivateInventory : nullptr;
}

void CultivateItemInventoryLeaf::Construct() {
    SkillLeaf::Construct();
    for (CultivateItemBagLeaf* bag : GetBags()) ConstructLeaf(bag);
}

void CultivateItemInventoryLeaf::Clear(FProbe* probe) {
    for (CultivateItemBagLeaf* bag : GetBags()) bag->Clear(probe);
}

// Goes by the source class, so an item and its class lead to the same bag. Null or an unknown kind
// gives null, and AddItem and RemoveItem then do nothing.
CultivateItemBagLeaf* CultivateItemInventoryLeaf::GetBag(CultivateItemChunk* item) const {
    ItemAbility* source = item ? item->GetSourceClass() : nullptr;
    if (Cast<WeaponChunk>(source)) return weaponBagLeaf;
    if (Cast<ArmorChunk>(source)) return armorBagLeaf;
    return Cast<CultivateCraftChunk>(source) ? craftBagLeaf : nullptr;
}

void CultivateItemInventoryLeaf::AddItem(CultivateItemChunk* item) {
    if (CultivateItemBagLeaf* bag = GetBag(item)) bag->AddItem(item);
}

void CultivateItemInventoryLeaf::RemoveItem(CultivateItemChunk* item) {
    if (CultivateItemBagLeaf* bag = GetBag(item)) bag->RemoveItem(item);
}

CultivateItemChunk* CultivateItemInventoryLeaf::FindItem(CultivateItemChunk* itemClass) const {
    const CultivateItemBagLeaf* bag = GetBag(itemClass);
    return bag ? bag->FindItem(itemClass) : nullptr;
}

void CultivateItemInventoryLeaf::LoadArchive(FProbe* probe) {
    for (CultivateItemBagLeaf* bag : GetBags()) bag->LoadArchive(probe);
}

bool CultivateItemInventoryLeaf::SaveArchive(FProbe* probe) {
    bool areAllSaved = true;
    // The operator &= does not short-circuit, so the later bags are still saved after a failure.
    for (CultivateItemBagLeaf* bag : GetBags()) areAllSaved &= bag->SaveArchive(probe);
    return areAllSaved;
}

void CultivateItemInventoryLeaf::SavePurchase(FProbe* probe) {
    weaponBagLeaf->SaveArchive(probe);
    armorBagLeaf->SaveArchive(probe);
    // The weapon and armor saves have to come before this call and the craft save after it.
    GameArchiveSystemLeaf::Get()->PayEquipmentWithCrafts();
    craftBagLeaf->SaveArchive(probe);
}

void CultivateItemInventoryLeaf::SaveDissolution(FProbe* probe) {
    craftBagLeaf->SaveArchive(probe);
    GameArchiveSystemLeaf::Get()->PayCraftsWithEquipment();
    weaponBagLeaf->SaveArchive(probe);
    armorBagLeaf->SaveArchive(probe);
}

} // namespace Zorvan::Game
