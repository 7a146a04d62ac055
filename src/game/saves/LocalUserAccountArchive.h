#pragma once

#include <string>
#include <vector>

#include "game/saves/GameArchiveStream.h"

namespace Zorvan::Game {

/// The file "UserAccount". It contains data of this device that is the same for all accounts.
class FLocalUserAccountArchiveContent : public GameArchiveStreamLeaf {
    ZORVAN_CLASS(FLocalUserAccountArchiveContent, GameArchiveStreamLeaf)
public:
    std::string lastUserAccount;
    /// The ids of the announcements that the player has read, without duplicates.
    std::vector<std::string> readAnnouncements;

    bool HasRead(const std::string& announcementId) const;
    void MarkRead(const std::string& announcementId);
};

} // namespace Zorvan::Game
