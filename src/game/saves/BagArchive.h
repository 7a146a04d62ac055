#pragma once

#include <vector>

#include "game/items/equipment/ItemArchive.h"
#include "game/saves/GameArchiveStream.h"
#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

// The three files of an account that hold its items, and what turns a bag into its file's record and back. Reading adds
// to what the bag holds. A record whose class the tables no longer know is left out, with a line in the log.

/// The "Weapon" file, in the order of the bag.
class WeaponBagArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(WeaponBagArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FStableEquipArchive> weapons;
};

/// The "Armor" file, in the order of the bag.
class ArmorBagArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(ArmorBagArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FArmorArchive> armors;

    void BringIntoRange() override;
};

/// The "Craft" file: an amount for each craft, also where it is 0.
class CraftBagArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(CraftBagArchiveContent, GameArchiveStreamLeaf)
public:
    std::vector<FCraftArchive> crafts;

    void BringIntoRange() override;
};

/// Lets each weapon write its record, and spawns the weapons again from them.
class WeaponBagArchiveProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(WeaponBagArchiveProcessorLeaf, SkillLeaf)
public:
    WeaponBagArchiveContent* const weaponBagArchive = New<WeaponBagArchiveContent>();

    void Construct() override;
    void SerializeWeapon(FProbe* probe = nullptr);
    void DeserializeWeapon(FProbe* probe = nullptr);
};

/// The same for the pieces of armor.
class ArmorBagArchiveProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(ArmorBagArchiveProcessorLeaf, SkillLeaf)
public:
    ArmorBagArchiveContent* const armorBagArchive = New<ArmorBagArchiveContent>();

    void Construct() override;
    void SerializeArmor(FProbe* probe = nullptr);
    void DeserializeArmor(FProbe* probe = nullptr);
};

/// Stores only the amounts; the bag builds its stacks from them.
class CraftBagArchiveProcessorLeaf : public SkillLeaf {
    ZORVAN_CLASS(CraftBagArchiveProcessorLeaf, SkillLeaf)
public:
    CraftBagArchiveContent* const craftBagArchive = New<CraftBagArchiveContent>();

    void Construct() override;
    void SerializeCraft(FProbe* probe = nullptr);
    void DeserializeCraft(FProbe* probe = nullptr);
};

} // namespace Zorvan::Game
