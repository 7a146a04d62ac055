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

/// Brings the player's lasting items into being and ends them, at home and in the dungeon. They hang below the game
/// instance, and so outlive the scene and its director.
class CultivateItemDirectorLeaf : public ItemDirectorLeaf {
    ZORVAN_CLASS(CultivateItemDirectorLeaf, ItemDirectorLeaf)
public:
    CultivateItemDirectorLeaf();
    /// None on the cover and in the title.
    static CultivateItemDirectorLeaf* Get();
    void Construct() override;

    // Rewards. A describe context as the probe receives what a screen needs to show them. The caller saves the bag.

    CultivateItemChunk* GenerateEquip(CultivateItemChunk* equipClass, FProbe* probe = nullptr);
    void GenerateCraft(CultivateCraftChunk* craftClass, std::int64_t amount, FProbe* probe = nullptr);

    /// A blank item that lies in no bag.
    CultivateItemChunk* SpawnCultivateItem(CultivateItemChunk* itemClass, FProbe* probe = nullptr);
    /// These three give none, with a line in the log, for a name that their table does not know.
    CultivateItemChunk* SpawnWeaponByName(const std::string& itemName, FProbe* probe = nullptr);
    CultivateItemChunk* SpawnArmorByName(const std::string& itemName, FProbe* probe = nullptr);
    CultivateCraftChunk* GetCraftClassByName(const std::string& itemName, FProbe* probe = nullptr) const;

    /// Puts a piece of equipment that has its values into its bag.
    void DropEquip(CultivateItemChunk* item, FProbe* probe = nullptr);
    /// A stack for the craft bag, which adds it itself.
    CultivateItemChunk* DropCraft(CultivateCraftChunk* craftClass, int stack, FProbe* probe = nullptr);
    /// Among the equipment that was dropped in this scene.
    CultivateItemChunk* GetEquip(const Guid& guid) const;
    void RuinItem(CultivateItemChunk* item, FProbe* probe = nullptr);

private:
    TreasuryLeaf* treasury;
    std::map<Guid, Ptr<CultivateItemChunk>> equipDict;
};

} // namespace Zorvan::Game
