#pragma once

#include <vector>

#include "game/accounts/GameService.h"
#include "tree/base/Leaf.h"

namespace Zorvan::Game {

/// Fetches the announcements that are currently valid, in the background. If this fails, logs the error and keeps the
/// old list.
class AnnouncementReceiverLeaf : public Leaf {
    ZORVAN_CLASS(AnnouncementReceiverLeaf, Leaf)
public:
    /// Explains an empty list. Known: there are no announcements. Awaited: they have not arrived yet. Missing: they
    /// could not be fetched.
    enum class ListState { Known, Awaited, Missing };

    static AnnouncementReceiverLeaf* Get();

    /// Starts to fetch the announcements, and returns at once. When they have arrived, the screens of the scene show
    /// them.
    void StartFetch();
    /// Returns Known if the last fetch has succeeded or there is no service. Returns Awaited while a fetch is running,
    /// and Missing after a fetch has failed.
    ListState GetListState() const;
    /// Returns the announcements in the order in which the service has sent them.
    const std::vector<AnnouncementOpenAPIModel>& GetAnnounces() const { return announceList; }

private:
    std::vector<AnnouncementOpenAPIModel> announceList;
    int fetchCount = 0;       ///< The number of running fetches.
    bool hasAnswered = false; ///< True if the last completed fetch has succeeded.

    Routine FetchNow();
    Routine Fetch(DateTime serverTime);
};

} // namespace Zorvan::Game
