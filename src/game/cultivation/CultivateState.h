#pragma once

#include <vector>

#include "tree/base/Leaf.h"

namespace Zorvan::Game {

class CommonAttributeSerializer;
class CultivateArchiveContent;
class CultivateArchiveSerializer;
class CultivateItemInventoryLeaf;
class DungeonLevelStateLeaf;
class HeroCultivationLeaf;
class HeroPawnChunk;
class PlayerArchiveContent;
class UserGuideLeaf;

/// The lasting progress of the current player: heroes, items, dungeon levels and tutorials. It is read from the files
/// of the account. Code that changes it must save the change at once.
class CultivateStateLeaf : public Leaf {
    ZORVAN_CLASS(CultivateStateLeaf, Leaf)
public:
    CultivateItemInventoryLeaf* const cultivateInventory;
    DungeonLevelStateLeaf* const dungeonLevelStateLeaf;
    /// A view model for a single attribute. All screens share it.
    CommonAttributeSerializer* const cultivateAttributeSerializerLeaf;

    CultivateStateLeaf();
    /// Returns the progress of the current player.
    static CultivateStateLeaf* Get();

    /// Creates a HeroCultivationLeaf for each hero class. Called once, when the program starts.
    void PreConstruct();
    /// Binds the save files Player and Cultivate to the records of this object. Called once, after PreConstruct.
    void Construct() override;
    /// Constructs the bags and the heroes' cultivations. Called at home and in the dungeon. Only the first call has an
    /// effect.
    void ConstructCultivations();

    // The functions below are called when another player signs in.

    /// Resets everything that is saved in the Player file: dungeon levels, tutorials and the active hero.
    void ResetPlayerState();
    /// Resets everything that was loaded from the files Cultivate, Weapon, Armor and Craft.
    void UnloadPlayer();
    /// Called after the Player file was loaded. Loads the files Cultivate, Weapon, Armor and Craft.
    void PlayerLoaded();
    /// Gives a new player the first weapon of each hero and the list of tutorials.
    void InitNewPlayer(FProbe* probe = nullptr);
    void StopWisdomRecovery();
    /// Called at the end of a run. Removes the affixes that the heroes got during the run.
    void Clear(FProbe* probe = nullptr) override;

    // The functions below copy the progress to the records of save files and back. Those with PlayerState in their name
    // use the Player file. All others use the Cultivate file.

    void SerializePlayerState(FProbe* probe = nullptr);
    void DeserializePlayerState(FProbe* probe = nullptr);
    void SerializeState(FProbe* probe = nullptr);
    /// Saves the Cultivate file. Returns false if this has failed.
    bool SaveState(FProbe* probe = nullptr);
    void LoadState(FProbe* probe = nullptr);

    /// Returns the cultivations of all hero classes, in the order of the hero table.
    const std::vector<HeroCultivationLeaf*>& GetCultivations() const { return cultivations; }
    HeroCultivationLeaf* GetCultivation(const HeroPawnChunk* heroClass) const;
    void ConstructVesselAttributes();
    HeroPawnChunk* GetActiveHeroClass() const { return activeHeroClassChunk; }
    /// Sets the hero class that the player plays, and saves the Player file.
    void SetActiveHeroClass(HeroPawnChunk* value);

    UserGuideLeaf* GetUserGuide() const { return userGuideLeaf; }

private:
    std::vector<HeroCultivationLeaf*> cultivations;
    Ptr<HeroPawnChunk> activeHeroClassChunk;
    UserGuideLeaf* userGuideLeaf;
    PlayerArchiveContent* playerArchive;
    CultivateArchiveContent* cultivationArchive;
    CultivateArchiveSerializer* cultivationArchiveSerializer;
    RoutineHandle wisdomRecovery;
    bool areCultivationsConstructed = false;

    void StartWisdomRecovery();
    /// Adds one point of wisdom at regular intervals of real time.
    Routine RecoverWisdom();
};

} // namespace Zorvan::Game
