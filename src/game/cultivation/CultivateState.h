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

/// The progress of the current player: heroes, items, dungeon levels and tutorials. It is read from the account's files
/// when the player is loaded. Whoever changes it saves the change at once.
class CultivateStateLeaf : public Leaf {
    ZORVAN_CLASS(CultivateStateLeaf, Leaf)
public:
    CultivateItemInventoryLeaf* const cultivateInventory;
    DungeonLevelStateLeaf* const dungeonLevelStateLeaf;
    /// The view model that screens share to describe single attributes.
    CommonAttributeSerializer* const cultivateAttributeSerializerLeaf;

    CultivateStateLeaf();
    /// Returns the progress of the current player.
    static CultivateStateLeaf* Get();

    /// Creates a cultivation for each class of heroes. Called once, when the program starts.
    void PreConstruct();
    /// Binds the Player and the Cultivate file. Called once, after PreConstruct.
    void Construct() override;
    /// Constructs the bags and the cultivations. Home and the dungeon call this, and only the first call counts.
    void ConstructCultivations();

    // These are called when the player changes.

    /// Forgets what the Player file of the last player said: levels, tutorials and the chosen hero.
    void ResetPlayerState();
    /// Forgets what the other files of the last player said.
    void UnloadPlayer();
    /// Reads the other files, after the Player file was read.
    void PlayerLoaded();
    /// Gives a new player what everybody begins with.
    void InitNewPlayer(FProbe* probe = nullptr);
    void StopWisdomRecovery();
    /// Called at the end of a run. The heroes lose what the run has given them.
    void Clear(FProbe* probe = nullptr) override;

    // The player state is saved in the Player file, and all else in the Cultivate file.

    void SerializePlayerState(FProbe* probe = nullptr);
    void DeserializePlayerState(FProbe* probe = nullptr);
    void SerializeState(FProbe* probe = nullptr);
    /// Writes the Cultivate file. Returns false if that failed.
    bool SaveState(FProbe* probe = nullptr);
    void LoadState(FProbe* probe = nullptr);

    /// Returns what was raised for each class of heroes, in the order of the hero table.
    const std::vector<HeroCultivationLeaf*>& GetCultivations() const { return cultivations; }
    HeroCultivationLeaf* GetCultivation(const HeroPawnChunk* heroClass) const;
    void ConstructVesselAttributes();
    HeroPawnChunk* GetActiveHeroClass() const { return activeHeroClassChunk; }
    /// Sets the hero that the player plays, and saves the Player file.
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
    /// Gives the player one point of wisdom in each period of real time.
    Routine RecoverWisdom();
};

} // namespace Zorvan::Game
