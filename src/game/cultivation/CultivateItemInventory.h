#pragma once

#include <array>

#include "game/cultivation/CultivateCraftBag.h"
#include "game/saves/CultivateItemArchiveSerializer.h"

namespace Zorvan::Game {

/// The items that the player keeps between runs, in a bag for each kind.
class CultivateItemInventoryLeaf : public SkillLeaf {
    ZORVAN_CLASS(CultivateItemInventoryLeaf, SkillLeaf)
public:
    CultivateWeaponBagLeaf* const weaponBagLeaf = New<CultivateWeaponBagLeaf>();
    /// No kind of item leads here, and it is not saved.
    CultivateItemBagLeaf* const charmBagLeaf = New<CultivateItemBagLeaf>();
    CultivateArmorBagLeaf* const armorBagLeaf = New<CultivateArmorBagLeaf>();
    CultivateCraftBagLeaf* const craftBagLeaf = New<CultivateCraftBagLeaf>();
    CultivateItemArchiveSerializer* const itemArchiveSerializer = New<CultivateItemArchiveSerializer>();

    static CultivateItemInventoryLeaf* Get();
    void Construct() override;
    /// Empties all bags, for another player.
    void Clear(FProbe* probe = nullptr) override;

    void AddItem(CultivateItemChunk* item);
    void RemoveItem(CultivateItemChunk* item);
    CultivateItemChunk* FindItem(CultivateItemChunk* itemClass) const;

    /// The Weapon, Armor and Craft files of the current account.
    void LoadArchive(FProbe* probe = nullptr);
    /// Tries every file, and returns whether all were written.
    bool SaveArchive(FProbe* probe = nullptr);

    /// The bag for an item or a class of items; none for a kind that has none.
    CultivateItemBagLeaf* GetBag(CultivateItemChunk* item) const;

private:
    std::array<CultivateItemBagLeaf*, 4> GetBags() const {
        return {weaponBagLeaf, charmBagLeaf, armorBagLeaf, craftBagLeaf};
    }
};

} // namespace Zorvan::Game
