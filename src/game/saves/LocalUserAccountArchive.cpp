/*
 * Lists the fields that are saved for the device and keeps the ids of read announcements in a
 * plain vector, which is searched from the start.
 */
#include "game/saves/LocalUserAccountArchive.h"

#include <algorithm>

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FLocalUserAccountArchiveContent, lastUserAccount, readAnnouncements);

bool FLocalUserAccountArchiveContent::HasRead(const std::string& announcementId) const {
    return std::ranges::find(readAnnouncements, announcementId) != readAnnouncements.end();
}

void FLocalUserAccountArchiveContent::MarkRead(const std::string& announcementId) {
    if (!HasRead(announcementId)) readAnnouncements.push_back(announcementId);
}

} // namespace Zorvan::Game
