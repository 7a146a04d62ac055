/*
 * Gives tests access to the save folder, the player's items and armor, and the card offer, and
 * takes the player from the title to home. Checks and reads go through PathOf, so they see what
 * the save thread has finished. Encoding and decoding stay in the save helpers, so tests deal in
 * plain JSON. The static accessors look their objects up again on each call, so no pointer to a
 * leaf is held here across a restart.
 */
#pragma once

#include <filesystem>

#include <gmock/gmock.h>

#include "engine/storage/Files.h"
#include "game/GameTest.h"
#include "game/cultivation/CultivateEquipInventory.h"
#include "game/cultivation/CultivateItemDirector.h"
#include "game/cultivation/CultivateItemInventory.h"
#include "game/cultivation/DivineState.h"
#include "game/cultivation/HeroCultivation.h"
#include "game/items/equipment/Armor.h"
#include "game/items/equipment/ArmorTable.h"
#include "game/items/equipment/CultivateCraft.h"
#include "game/items/equipment/CultivateCraftTable.h"
#include "game/items/equipment/CultivateItem.h"
#include "game/items/equipment/Suite.h"
#include "game/saves/GameArchiveSystem.h"
#include "game/screens/battle/DropItemWindow.h"
#include "tree/store/SaveThread.h"

namespace Zorvan::Game {

/// Plays the game, and looks into its save folder and at the player's belongings.
class ShellTest : public GameTest {
protected:
    static constexpr const char *Ada = "13800000001", *Bo = "13800000002";

    /// The file is named by its path below the save folder.
    std::string PathOf(const std::string& file) const {
        // Saves are written by a thread of their own, so pending work must end before the path is
        // used. Otherwise HasSave or ReadBytes could meet an old file or none.
        SaveThread::Finish();
        return saves / ("Save/" + file);
    }
    bool HasSave(const std::string& file) const { return std::filesystem::exists(PathOf(file)); }
    std::string ReadBytes(const std::string& file) const {
        const auto bytes = Files::ReadBytes(PathOf(file));
        return {bytes.begin(), bytes.end()};
    }
    // Undoes the encoding that WriteSave applies. ReadBytes alone gives the encoded contents.
    Data ReadSave(const std::string& file) const { return Data::Parse(ArchiveFileLibrary::Decode(ReadBytes(file))); }
    void WriteSave(const std::string& file, const std::string& json) const {
        saves.Write("Save/" + file, ArchiveFileLibrary::Encode(json));
    }

    static CultivateItemInventoryLeaf& Belongings() { return *CultivateItemInventoryLeaf::Get(); }
    static CultivateCraftBagLeaf& Crafts() { return *Belongings().craftBagLeaf; }
    static CultivateEquipInventoryLeaf& Worn() { return *HeroCultivationLeaf::Get()->equipInventoryLeaf; }
    static DivineStateLeaf& Level() { return *HeroCultivationLeaf::Get()->divineStateLeaf; }

    /// Gives the active hero a new piece of a suite to wear, and saves as the screens do.
    static CultivateItemChunk* WearArmor(std::size_t suite, std::size_t piece) {
        // Both numbers count from zero: WearArmor(0, 1) makes the second armor of the first suite.
        ArmorChunk* armorClass = ArmorTableAsset::Get()->GetSuites().at(suite)->GetSource()->GetArmors().at(piece);
        CultivateItemChunk* armor = CultivateItemDirectorLeaf::Get()->GenerateEquip(armorClass);
        // Mount learns from this context who puts the armor on, here the class of the active hero.
        const auto wearer = MakeRef<FHeroPawnProbeContext>();
        wearer->heroClass = CultivateStateLeaf::Get()->GetActiveHeroClass();
        armor->Mount(wearer);
        Belongings().SaveArchive();
        CultivateStateLeaf::Get()->SaveState();
        return armor;
    }
    /// Returns the first material that lies in stacks.
    static CultivateCraftChunk* Substance() {
        for (CultivateCraftChunk* craft : CultivateCraftTableAsset::Get()->GetCultivateClasses()) {
            if (craft->GetCraftDefine()->_category == ECraftCategory::Substance) return craft;
        }
        // Throwing instead of returning null lets callers use the result without a check.
        throw std::runtime_error("the game has no substance");
    }

    static DropItemWindow& Offer() { return *DungeonHUDLeaf::Get()->GetCanvas()->dropItemWindow; }
    static void PickFirstCard() {
        PlayUntil("the offer", [] { return Offer().GetNode().IsActive(); });
        Driver::Play(2);
        // Pick takes no index, so the card must be selected first.
        Offer().Select(0);
        Offer().Pick();
        PlayUntil("the end of the offer", [] { return !Offer().GetNode().IsActive(); });
        Driver::Play(1);
    }

    /// Goes from the title to home, wherever the account is sent first.
    static void LogInAndGoHome(const std::string& name) {
        LogIn(name);
        SkipTutorials();
        // The game mode is null when the login already ended outside a dungeon, and then there is
        // nothing to quit.
        if (DungeonGameModeBranch::Get()) QuitDungeon();
    }
};

} // namespace Zorvan::Game
