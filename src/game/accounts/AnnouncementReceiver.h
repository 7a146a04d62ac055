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
    /// Says what an empty list of announcements means.
    enum class ListState { Known, Awaited, Missing };

    static AnnouncementReceiverLeaf* Get();

    /// Returns at once. When the announcements have arrived, the screens of the scene show them.
    void StartFetch();
    /// Returns Known when the list is what the service has answered, or when there is no service. It is Missing after a
    /// fetch has failed.
    ListState GetListState() const;
    /// Returns the announcements in the order of the service.
    const std::vector<AnnouncementOpenAPIModel>& GetAnnounces() const { return announceList; }

private:
    std::vector<AnnouncementOpenAPIModel> announceList;
    int fetchCount = 0;       ///< How many fetches are under way.
    bool hasAnswered = false; ///< The last fetch that has ended was a success.

    Routine FetchNow();
    Routine Fetch(DateTime serverTime);
};

} // namespace Zorvan::Game
