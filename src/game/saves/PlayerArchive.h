#pragma once

#include <string>
#include <vector>

#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

/// The part of a saved game that tells which hero the player has chosen.
struct FPlayerHeroArchive {
    /// The role name of the hero that the player plays.
    std::string active;

    static void Describe(RecordBuilder<FPlayerHeroArchive>& record);
};

/// The saved list of the tutorials that the player hasn't seen yet.
struct UserGuideArchiveContent {
    std::vector<std::string> jobs;

    static void Describe(RecordBuilder<UserGuideArchiveContent>& record);
};

/// The file "Player" of an account, which holds the choice of hero, the dungeon levels and the tutorials. An account
/// without this file is new.
class PlayerArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(PlayerArchiveContent, GameArchiveStreamLeaf)
public:
    FPlayerHeroArchive hero;
    int dungeonMainLevel = 0, dungeonSubLevel = 0;
    int bestDungeonMainLevel = 0, bestDungeonSubLevel = 0;
    bool dungeonPlaying = false;
    UserGuideArchiveContent guide;

    /// Resets the content to the values for a new player.
    void Clear(FProbe* probe = nullptr) override;
    void BringIntoRange() override;
};

} // namespace Zorvan::Game
