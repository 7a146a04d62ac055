#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/core/Guid.h"
#include "tree/domain/Directors.h"

namespace Zorvan::Game {

class CultivateCraftChunk;
class CultivateItemChunk;
class TreasuryLeaf;

/// Creates and destroys the items that the player keeps between runs, both at home and in the dungeon. The items are
/// below the game instance's node, so they continue to exist when the scene and this director are destroyed.
class CultivateItemDirectorLeaf : public ItemDirectorLeaf {
    ZORVAN_CLASS(CultivateItemDirectorLeaf, ItemDirectorLeaf)
public:
    CultivateItemDirectorLeaf();
    /// Returns the director of the current scene, or null if the scene is neither home nor the dungeon.
    static CultivateItemDirectorLeaf* Get();
    void Construct() override;

    // These functions add an item to the player's bag, but do not save the bag. If the probe is an
    // FCultivateDescribeContext, the item's description is stored there, so that a screen can show it.

    CultivateItemChunk* GenerateEquip(CultivateItemChunk* equipClass, FProbe* probe = nullptr);
    void GenerateCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);

    /// Creates an item without adding it to a bag. Its level, attributes and other values are not set.
    CultivateItemChunk* SpawnCultivateItem(CultivateItemChunk* itemClass, FProbe* probe = nullptr);
    // These functions log an error and return null if the name is unknown.
    CultivateItemChunk* SpawnWeaponByName(const std::string& itemName, FProbe* probe = nullptr);
    CultivateItemChunk* SpawnArmorByName(const std::string& itemName, FProbe* probe = nullptr);
    CultivateCraftChunk* GetCraftClassByName(const std::string& itemName, FProbe* probe = nullptr) const;

    /// Adds a piece of equipment to its bag. The values of the piece must be set before.
    void DropEquip(CultivateItemChunk* item, FProbe* probe = nullptr);
    /// Creates a stack of a material, without adding it to the bag.
    CultivateItemChunk* DropCraft(CultivateCraftChunk* craftClass, int stack, FProbe* probe = nullptr);
    /// Returns the equipment with the given id. Returns null if no such equipment was added to a bag by this director.
    CultivateItemChunk* GetEquip(const Guid& guid) const;
    /// Removes an item from the hero who wears it and from its bag, then destroys it.
    void RuinItem(CultivateItemChunk* item, FProbe* probe = nullptr);

private:
    TreasuryLeaf* treasury;
    std::map<Guid, Ptr<CultivateItemChunk>> equipDict;
};

} // namespace Zorvan::Game
