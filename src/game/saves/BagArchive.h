#pragma once

#include <vector>

#include "game/items/equipment/ItemArchive.h"
#include "game/saves/GameArchiveStream.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

// The player's items are saved in three files for each account. A processor converts a bag to the record of its file
// and back. Reading a file adds the saved items to the bag. If the class of an item no longer exists, the item is
// skipped and an error is logged.

/// The file "Weapon", which holds the player's weapons in the order of the bag.
class WeaponBagArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(WeaponBagArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FStableEquipArchive> weapons;
};

/// The file "Armor", which holds the player's armor in the order of the bag.
class ArmorBagArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(ArmorBagArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FArmorArchive> armors;

    void BringIntoRange() override;
};

/// The file "Craft", which holds the amount of every material, even if it is 0.
class CraftBagArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(CraftBagArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FCraftArchive> crafts;

    void BringIntoRange() override;
};

/// Turns the bag of weapons into saved records, and creates the weapons again from them.
class WeaponBagArchiveProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(WeaponBagArchiveProcessorLeaf, SkillLeaf)
public:
    WeaponBagArchiveContent* const weaponBagArchive = New<WeaponBagArchiveContent>();

    void Construct() override;
    void SerializeWeapon(FProbe* probe = nullptr);
    void DeserializeWeapon(FProbe* probe = nullptr);
};

/// Turns the bag of armor into saved records, and creates the armor again from them.
class ArmorBagArchiveProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(ArmorBagArchiveProcessorLeaf, SkillLeaf)
public:
    ArmorBagArchiveContent* const armorBagArchive = New<ArmorBagArchiveContent>();

    void Construct() override;
    void SerializeArmor(FProbe* probe = nullptr);
    void DeserializeArmor(FProbe* probe = nullptr);
};

/// Turns the bag of materials into saved amounts, and fills the bag again from them.
class CraftBagArchiveProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(CraftBagArchiveProcessorLeaf, SkillLeaf)
public:
    CraftBagArchiveContent* const craftBagArchive = New<CraftBagArchiveContent>();

    void Construct() override;
    void SerializeCraft(FProbe* probe = nullptr);
    void DeserializeCraft(FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
