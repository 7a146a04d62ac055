#pragma once

#include <array>

#include "game/cultivation/CultivateCraftBag.h"
#include "game/saves/CultivateItemArchiveSerializer.h"

namespace Zorvan::Game {

/// Holds everything that the player keeps between runs, in a bag for each kind of item.
class CultivateItemInventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemInventoryLeaf, SkillLeaf)
public:
    CultivateWeaponBagLeaf* const weaponBagLeaf = New<CultivateWeaponBagLeaf>();
    /// Stays empty, since no kind of item belongs here.
    CultivateItemBagLeaf* const charmBagLeaf = New<CultivateItemBagLeaf>();
    CultivateArmorBagLeaf* const armorBagLeaf = New<CultivateArmorBagLeaf>();
    CultivateCraftBagLeaf* const craftBagLeaf = New<CultivateCraftBagLeaf>();
    CultivateItemArchiveSerializer* const itemArchiveSerializer = New<CultivateItemArchiveSerializer>();

    /// Returns the inventory of the current player.
    static CultivateItemInventoryLeaf* Get();
    void Construct() override;
    /// Empties all bags, before another player's are read.
    void Clear(FProbe* probe = nullptr) override;

    void AddItem(CultivateItemChunk* item);
    void RemoveItem(CultivateItemChunk* item);
    CultivateItemChunk* FindItem(CultivateItemChunk* itemClass) const;

    /// Reads the files Weapon, Armor and Craft of the current account.
    void LoadArchive(FProbe* probe = nullptr);
    /// Writes all three files, even if one fails. Returns whether all were written.
    bool SaveArchive(FProbe* probe = nullptr);
    /// Saves equipment that crafts have paid for, and then the crafts.
    void SavePurchase(FProbe* probe = nullptr);
    /// Saves crafts for which the player has given up equipment, and then the equipment.
    void SaveDissolution(FProbe* probe = nullptr);

    /// Returns the bag for an item or a class of items, and null for a kind that has none.
    CultivateItemBagLeaf* GetBag(CultivateItemChunk* item) const;

private:
    std::array<CultivateItemBagLeaf*, 4> GetBags() const {
        return {weaponBagLeaf, charmBagLeaf, armorBagLeaf, craftBagLeaf};
    }
};

} // namespace Zorvan::Game
