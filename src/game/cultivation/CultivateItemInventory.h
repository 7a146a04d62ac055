#pragma once

#include <array>

#include "game/cultivation/CultivateCraftBag.h"
#include "game/saves/CultivateItemArchiveSerializer.h"

namespace Zorvan::Game {

/// Contains all items that the player keeps between runs. There is one bag for each kind of item.
class CultivateItemInventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemInventoryLeaf, SkillLeaf)
public:
    CultivateWeaponBagLeaf* const weaponBagLeaf = New<CultivateWeaponBagLeaf>();
    /// Always empty, because there are no charms at present.
    CultivateItemBagLeaf* const charmBagLeaf = New<CultivateItemBagLeaf>();
    CultivateArmorBagLeaf* const armorBagLeaf = New<CultivateArmorBagLeaf>();
    CultivateCraftBagLeaf* const craftBagLeaf = New<CultivateCraftBagLeaf>();
    CultivateItemArchiveSerializer* const itemArchiveSerializer = New<CultivateItemArchiveSerializer>();

    /// Returns the inventory of the current player.
    static CultivateItemInventoryLeaf* Get();
    void Construct() override;
    /// Destroys all items in all bags. Called before another player is loaded.
    void Clear(FProbe* probe = nullptr) override;

    void AddItem(CultivateItemChunk* item);
    void RemoveItem(CultivateItemChunk* item);
    CultivateItemChunk* FindItem(CultivateItemChunk* itemClass) const;

    /// Loads the files Weapon, Armor and Craft of the current account.
    void LoadArchive(FProbe* probe = nullptr);
    /// Saves the files Weapon, Armor and Craft. If one of them fails, the others are still saved. Returns true if all
    /// three were saved.
    bool SaveArchive(FProbe* probe = nullptr);
    /// Call this after the player has paid for equipment with materials. Saves the equipment first, then the materials.
    void SavePurchase(FProbe* probe = nullptr);
    /// Call this after the player has exchanged equipment for materials. Saves the materials first, then the equipment.
    void SaveDissolution(FProbe* probe = nullptr);

    /// Returns the bag for an item or a class of items. Returns null if there is no bag for this kind.
    CultivateItemBagLeaf* GetBag(CultivateItemChunk* item) const;

private:
    std::array<CultivateItemBagLeaf*, 4> GetBags() const {
        return {weaponBagLeaf, charmBagLeaf, armorBagLeaf, craftBagLeaf};
    }
};

} // namespace Zorvan::Game
