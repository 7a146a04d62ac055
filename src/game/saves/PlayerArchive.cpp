#include "game/saves/PlayerArchive.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_RECORD(FPlayerHeroArchive, active);
ZORVAN_RECORD(UserGuideArchiveContent, jobs);
ZORVAN_FIELDS(PlayerArchiveContent, hero, dungeonMainLevel, dungeonSubLevel, bestDungeonMainLevel, bestDungeonSubLevel,
              dungeonPlaying, guide);
ZORVAN_FIELDS(FLocalUserAccountArchiveContent, lastUserAccount, readAnnouncements);

void PlayerArchiveContent::Clear(FProbe*) {
    hero = {};
    dungeonMainLevel = dungeonSubLevel = bestDungeonMainLevel = bestDungeonSubLevel = 0;
    dungeonPlaying = false;
    guide = {};
}

void PlayerArchiveContent::BringIntoRange() {
    for (int* level : {&dungeonMainLevel, &dungeonSubLevel, &bestDungeonMainLevel, &bestDungeonSubLevel})
        *level = std::clamp(*level, 0, HighestLevel);
}

bool FLocalUserAccountArchiveContent::HasRead(const std::string& announcementId) const {
    return std::ranges::find(readAnnouncements, announcementId) != readAnnouncements.end();
}

void FLocalUserAccountArchiveContent::MarkRead(const std::string& announcementId) {
    if (!HasRead(announcementId)) readAnnouncements.push_back(announcementId);
}

} // namespace Zorvan::Game
