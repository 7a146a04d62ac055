/*
 * Keeps the names of unfinished tutorials in a list that starts with two entries for a new player,
 * shrinks as they finish, and travels in the player's archive.
 */
#include "game/tutorials/UserGuide.h"

#include <algorithm>

#include "game/accounts/AccountProcessor.h"
#include "game/saves/PlayerArchive.h"

namespace Zorvan::Game {

void UserGuideLeaf::InitNewPlayer(FProbe*) {
    jobList.emplace_back(FirstBattle);
    jobList.emplace_back(FirstHome);
}

bool UserGuideLeaf::HasJob(std::string_view name) const { return std::ranges::find(jobList, name) != jobList.end(); }

void UserGuideLeaf::FinishJob(std::string_view name) {
    // An unknown name removes nothing, but the save still runs.
    std::erase(jobList, name);
    AccountProcessorLeaf::Get()->SavePlayer();
}

void UserGuideLeaf::Serialize(PlayerArchiveContent& record, FProbe*) const { record.guide.jobs = jobList; }

void UserGuideLeaf::Deserialize(const PlayerArchiveContent& record, FProbe*) { jobList = record.guide.jobs; }

} // namespace Zorvan::Game
