#pragma once

#include <vector>

#include "game/accounts/GameService.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Fetches the announcements that are valid by the server's clock. Nobody ever waits for it: a failure is a line in the
/// log, and the list stays as it was.
class AnnouncementReceiverLeaf : public Leaf {
    ZORVAN_CLASS(AnnouncementReceiverLeaf, Leaf)
public:
    static AnnouncementReceiverLeaf* Get();

    /// Returns at once. Afterwards the scene's screens show what has arrived.
    void StartFetch();
    /// In the service's order.
    const std::vector<AnnouncementOpenAPIModel>& GetAnnounces() const { return announceList; }

private:
    std::vector<AnnouncementOpenAPIModel> announceList;

    Routine FetchNow();
    Routine Fetch(DateTime serverTime);
};

} // namespace Zorvan::Game
