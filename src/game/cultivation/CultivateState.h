#pragma once

#include <vector>

#include "tree/base/SkillLeaf.h"

namespace Zorvan::Game {

class CommonAttributeSerializer;
class CultivateArchiveContent;
class CultivateArchiveSerializer;
class CultivateItemInventoryLeaf;
class HeroCultivationLeaf;
class HeroPawnChunk;
class PlayerArchiveContent;
class UserGuideLeaf;

/// The dungeon level that is chosen for the next run, and the best that was won. All count from 0.
class DungeonLevelStateLeaf : public SkillLeaf {
    ZORVAN_CLASS(DungeonLevelStateLeaf, SkillLeaf)
public:
    int mainLevelValue = 0, subLevelValue = 0;
    int bestMainLevelValue = 0, bestSubLevelValue = 0;
    /// A run has begun and is not over.
    bool dungeonPlaying = false;

    void Serialize(PlayerArchiveContent& record, FProbe* probe = nullptr) const;
    void Deserialize(const PlayerArchiveContent& record, FProbe* probe = nullptr);
};

/// The progress of the player who is signed in: heroes, items, dungeon levels and tutorials. It is filled from the
/// account's files when the player is loaded, and whoever changes something in it saves that at once.
class CultivateStateLeaf : public Leaf {
    ZORVAN_CLASS(CultivateStateLeaf, Leaf)
public:
    CultivateItemInventoryLeaf* const cultivateInventory;
    DungeonLevelStateLeaf* const dungeonLevelStateLeaf;
    /// Shared by the screens that describe single attributes.
    CommonAttributeSerializer* const cultivateAttributeSerializerLeaf;

    CultivateStateLeaf();
    static CultivateStateLeaf* Get();

    // The start of the program.

    void PreConstruct();
    void Construct() override;
    /// By home and the dungeon; only the first call counts.
    void ConstructCultivations();

    // A player comes and goes.

    /// Forgets what the Player file says: levels, tutorials, the active hero.
    void ResetPlayerState();
    /// Forgets what the other files of the last player said.
    void UnloadPlayer();
    /// After the Player file was read: reads the others.
    void PlayerLoaded();
    void InitNewPlayer(FProbe* probe = nullptr);
    void StopWisdomRecovery();
    /// A run is over: the heroes lose what it has given them.
    void Clear(FProbe* probe = nullptr) override;

    // The Player record, and the Cultivate file.

    void SerializePlayerState(FProbe* probe = nullptr);
    void DeserializePlayerState(FProbe* probe = nullptr);
    void SerializeState(FProbe* probe = nullptr);
    /// Returns false when the Cultivate file was not written.
    bool SaveState(FProbe* probe = nullptr);
    void LoadState(FProbe* probe = nullptr);

    /// In the order of the hero table.
    const std::vector<HeroCultivationLeaf*>& GetCultivations() const { return cultivations; }
    HeroCultivationLeaf* GetCultivation(const HeroPawnChunk* heroClass) const;
    void ConstructVesselAttributes();
    HeroPawnChunk* GetActiveHeroClass() const { return activeHeroClassChunk; }
    /// Saves the Player file.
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
    /// One point in each period of real time.
    Routine RecoverWisdom();
};

} // namespace Zorvan::Game
