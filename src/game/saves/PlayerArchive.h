#pragma once

#include <string>
#include <vector>

#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

/// The player's choice of hero.
struct FPlayerHeroArchive {
    /// The role name of the hero that is played.
    std::string active;
    static void Describe(RecordBuilder<FPlayerHeroArchive>& record);
};

/// The tutorials that are still to come.
struct UserGuideArchiveContent {
    std::vector<std::string> jobs;
    static void Describe(RecordBuilder<UserGuideArchiveContent>& record);
};

/// The "Player" file of an account. An account that has none is new.
class PlayerArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(PlayerArchiveContent, GameArchiveStreamLeaf)
public:
    FPlayerHeroArchive hero;
    int dungeonMainLevel = 0, dungeonSubLevel = 0;
    int bestDungeonMainLevel = 0, bestDungeonSubLevel = 0;
    bool dungeonPlaying = false;
    UserGuideArchiveContent guide;

    /// Back to the record of a new player.
    void Clear(FProbe* probe = nullptr) override;
    void BringIntoRange() override;
};

/// What the device remembers of its users, whoever is signed in.
class FLocalUserAccountArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(FLocalUserAccountArchiveContent, GameArchiveStreamLeaf)
public:
    std::string lastUserAccount;
    /// Their ids, each once.
    std::vector<std::string> readAnnouncements;

    bool HasRead(const std::string& announcementId) const;
    void MarkRead(const std::string& announcementId);
};

} // namespace Zorvan::Game
