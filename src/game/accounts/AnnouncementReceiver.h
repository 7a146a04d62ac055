#pragma once

#include <vector>

#include "game/accounts/GameService.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Fetches the announcements that are valid now by the server's clock. Nobody waits for it. A failure is a line in the
/// log and keeps the old list.
class AnnouncementReceiverLeaf : public Leaf {
    ZORVAN_CLASS(AnnouncementReceiverLeaf, Leaf)
public:
    static AnnouncementReceiverLeaf* Get();

    /// Returns at once. When the announcements have arrived, the screens of the scene show them.
    void StartFetch();
    /// Returns the announcements in the order of the service.
    const std::vector<AnnouncementOpenAPIModel>& GetAnnounces() const { return announceList; }

private:
    std::vector<AnnouncementOpenAPIModel> announceList;

    Routine FetchNow();
    Routine Fetch(DateTime serverTime);
};

} // namespace Zorvan::Game
