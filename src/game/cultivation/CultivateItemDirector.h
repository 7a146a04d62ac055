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

/// Creates and destroys the items that the player keeps between runs, both at home and in the dungeon. The items hang
/// below the game instance, and so outlast the scene and its director.
class CultivateItemDirectorLeaf : public ItemDirectorLeaf {
    ZORVAN_CLASS(CultivateItemDirectorLeaf, ItemDirectorLeaf)
public:
    CultivateItemDirectorLeaf();
    /// Returns the director of the present scene, and null on the cover and in the title.
    static CultivateItemDirectorLeaf* Get();
    void Construct() override;

    // These give the player a reward. When the probe is an FCultivateDescribeContext, it receives what a screen needs
    // to show the reward. The caller has to save the bag.

    CultivateItemChunk* GenerateEquip(CultivateItemChunk* equipClass, FProbe* probe = nullptr);
    void GenerateCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);

    /// Creates an item without any values, which lies in no bag yet.
    CultivateItemChunk* SpawnCultivateItem(CultivateItemChunk* itemClass, FProbe* probe = nullptr);
    // For a name that its table doesn't know, each of these reports an error and returns null.
    CultivateItemChunk* SpawnWeaponByName(const std::string& itemName, FProbe* probe = nullptr);
    CultivateItemChunk* SpawnArmorByName(const std::string& itemName, FProbe* probe = nullptr);
    CultivateCraftChunk* GetCraftClassByName(const std::string& itemName, FProbe* probe = nullptr) const;

    /// Puts a piece of equipment into its bag. It must have got its values before.
    void DropEquip(CultivateItemChunk* item, FProbe* probe = nullptr);
    /// Creates a stack of a material. The bag of materials calls this, and adds the stack itself.
    CultivateItemChunk* DropCraft(CultivateCraftChunk* craftClass, int stack, FProbe* probe = nullptr);
    /// Returns the equipment with the given id, if it was put into a bag in this scene, and otherwise null.
    CultivateItemChunk* GetEquip(const Guid& guid) const;
    /// Destroys an item, and removes it from its bag.
    void RuinItem(CultivateItemChunk* item, FProbe* probe = nullptr);

private:
    TreasuryLeaf* treasury;
    std::map<Guid, Ptr<CultivateItemChunk>> equipDict;
};

} // namespace Zorvan::Game
