/*
 * Moves the player's bags into save records and back. For weapons and armor, the records travel
 * through one shared serializer: a template function points a field of it at a record, and the
 * item then writes or reads that record itself. Materials need no serializer, as each is saved as
 * just a name and an amount. Each processor hands its content to the archive system when it is
 * constructed, and BringIntoRange limits the numbers in the armor and craft records.
 */
#include "game/saves/BagArchive.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/saves/GameArchiveSystem.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(WeaponBagArchiveContent, weapons);
ZORVAN_FIELDS(ArmorBagArchiveContent, armors);
ZORVAN_FIELDS(CraftBagArchiveContent, crafts);

namespace {

/// Points to a field of the serializer: equipArchiveData or armorArchiveData, depending on the type of the record.
template<class Record> using CurrentRecord = Record* CultivateItemArchiveSerializer::*;

// Rebuilds the records from the bag, so the old ones are lost. The current parameter selects the
// serializer field, which lets one function serve both types of record.
template<class Record> void WriteEquipment(const CultivateItemBagLeaf& bag, std::vector<Record>& records,
                                           CurrentRecord<Record> current, FProbe* probe) {
    CultivateItemArchiveSerializer* serializer = CultivateItemInventoryLeaf::Get()->itemArchiveSerializer;
    records.clear();
    for (const Ptr<CultivateItemChunk>& item : bag.itemList) {
        // The pointer holds only until the next emplace_back, which may move all records. That is
        // enough, because the item is serialized before the loop goes on.
        serializer->*current = &records.emplace_back();
        item->GetRoot()->Serialize(serializer, probe);
    }
    // Cleared because the serializer is shared and outlives this call, while the record may move
    // or vanish.
    serializer->*current = nullptr;
}

// Spawns an item for each record. The bag is not emptied first, so a second call would spawn the
// items again.
template<class Record, class Spawn>
void ReadEquipment(std::vector<Record>& records, CurrentRecord<Record> current, Spawn spawnByName, FProbe* probe) {
    CultivateItemArchiveSerializer* serializer = CultivateItemInventoryLeaf::Get()->itemArchiveSerializer;
    CultivateItemDirectorLeaf* director = CultivateItemDirectorLeaf::Get();
    for (Record& record : records) {
        CultivateItemChunk* item = (director->*spawnByName)(record.source, probe);
        // A record without an item is passed over, and the ones after it still load.
        if (!item) continue;
        serializer->*current = &record;
        item->GetRoot()->Deserialize(serializer, probe);
        // Comes after Deserialize, so the item already has its saved values when it is dropped.
        director->DropEquip(item, probe);
    }
    serializer->*current = nullptr;
}

} // namespace

void ArmorBagArchiveContent::BringIntoRange() {
    constexpr int highestRank = 100'000; // a hundred times the highest rank that the game gives
    for (FArmorArchive& armor : armors) {
        for (int* potential : {&armor.potential, &armor.potentialMax})
            *potential = std::clamp(*potential, 0, LargestAmount);
        // A rank of -3 becomes 0, and one of 250,000 becomes 100,000.
        armor.main.rank = std::clamp(armor.main.rank, 0, highestRank);
        for (FArmorAttributeArchive& sub : armor.subs) sub.rank = std::clamp(sub.rank, 0, highestRank);
    }
}

void CraftBagArchiveContent::BringIntoRange() {
    for (FCraftArchive& craft : crafts) craft.amount = std::clamp<std::int64_t>(craft.amount, 0, LargestAmount);
}

void WeaponBagArchiveProcessorLeaf::Construct() {
    SkillLeaf::Construct();
    // Construction sets the content's version, so it comes before the content is handed over.
    ConstructLeaf(weaponBagArchive);
    GameArchiveSystemLeaf::Get()->InitWeaponBagFile(weaponBagArchive);
}

void WeaponBagArchiveProcessorLeaf::SerializeWeapon(FProbe* probe) {
    WriteEquipment(*CultivateItemInventoryLeaf::Get()->weaponBagLeaf, weaponBagArchive->weapons,
                   &CultivateItemArchiveSerializer::equipArchiveData, probe);
}

void WeaponBagArchiveProcessorLeaf::DeserializeWeapon(FProbe* probe) {
    ReadEquipment(weaponBagArchive->weapons, &CultivateItemArchiveSerializer::equipArchiveData,
                  &CultivateItemDirectorLeaf::SpawnWeaponByName, probe);
}

void ArmorBagArchiveProcessorLeaf::Construct() {
    SkillLeaf::Construct();
    ConstructLeaf(armorBagArchive);
    GameArchiveSystemLeaf::Get()->InitArmorBagFile(armorBagArchive);
}

void ArmorBagArchiveProcessorLeaf::SerializeArmor(FProbe* probe) {
    WriteEquipment(*CultivateItemInventoryLeaf::Get()->armorBagLeaf, armorBagArchive->armors,
                   &CultivateItemArchiveSerializer::armorArchiveData, probe);
}

void ArmorBagArchiveProcessorLeaf::DeserializeArmor(FProbe* probe) {
    ReadEquipment(armorBagArchive->armors, &CultivateItemArchiveSerializer::armorArchiveData,
                  &CultivateItemDirectorLeaf::SpawnArmorByName, probe);
}

void CraftBagArchiveProcessorLeaf::Construct() {
    SkillLeaf::Construct();
    ConstructLeaf(craftBagArchive);
    GameArchiveSystemLeaf::Get()->InitCraftBagFile(craftBagArchive);
}

void CraftBagArchiveProcessorLeaf::SerializeCraft(FProbe*) {
    // Without this, each save would append the materials to those of the last one.
    craftBagArchive->crafts.clear();
    for (const auto& [craftClass, amount] : CultivateItemInventoryLeaf::Get()->craftBagLeaf->GetCrafts())
        craftBagArchive->crafts.push_back({craftClass->GetCraftSource()->GetItemName(), amount});
}

void CraftBagArchiveProcessorLeaf::DeserializeCraft(FProbe* probe) {
    for (const FCraftArchive& record : craftBagArchive->crafts) {
        if (CultivateCraftChunk* craftClass =
                CultivateItemDirectorLeaf::Get()->GetCraftClassByName(record.source, probe))
            CultivateItemInventoryLeaf::Get()->craftBagLeaf->SetCraft(craftClass, record.amount, probe);
    }
}

} // namespace Zorvan::Game
