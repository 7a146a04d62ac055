/*
 * Fetches the announcements in two steps: first the server's time, then the list for that time,
 * each with its own time limit. StartFetch launches FetchNow, which awaits Fetch and then updates
 * the announcement dialog and its button. GetListState combines hasAnswered, fetchCount and the
 * boot state of the hub.
 */
#include "game/accounts/AnnouncementReceiver.h"

#include "engine/core/Log.h"
#include "framework/timers/AwaitTask.h"
#include "game/accounts/QuorliCentral.h"
#include "game/screens/title/AnnouncementDialog.h"
#include "game/shell/GameLayer.h"
#include "game/shell/GameSystem.h"

namespace Zorvan::Game {

namespace {

/// Returns true if a request has succeeded. Otherwise logs the error and returns false.
template<class T> bool HasAnswered(const Task<T>& request) {
    // IsDone means success. A request that is finished but not done has failed; one that is not
    // finished has run out of time.
    if (request.IsDone()) return true;
    Log::Error(request.IsFinished() ? GetErrorText(request.GetError()) : "The operation has timed out.");
    return false;
}

} // namespace

AnnouncementReceiverLeaf* AnnouncementReceiverLeaf::Get() {
    GameSystem* game = GameSystem::Get();
    return game ? game->GetAnnouncementReceiver() : nullptr;
}

void AnnouncementReceiverLeaf::StartFetch() {
    const QuorliCentral* hub = QuorliCentral::Get();
    if (hub->IsConstructed() && hub->GetSdk().IsAvailable()) GetObject()->StartRoutine(FetchNow());
}

AnnouncementReceiverLeaf::ListState AnnouncementReceiverLeaf::GetListState() const {
    const QuorliCentral* hub = QuorliCentral::Get();
    if (hasAnswered || !hub->GetSdk().IsAvailable()) return ListState::Known;
    // Booting counts as Awaited because a successful boot calls StartFetch itself.
    return fetchCount > 0 || hub->IsBooting() ? ListState::Awaited : ListState::Missing;
}

Routine AnnouncementReceiverLeaf::FetchNow() {
    constexpr double patience = 2;
    ++fetchCount;
    const Task<DateTime> serverTime = QuorliCentral::Get()->GetSdk().GetServerUtcTime();
    co_await AwaitTask(serverTime, patience);
    // Reset only after the first wait, so an earlier success still reads as Known during it.
    hasAnswered = false;
    if (HasAnswered(serverTime)) co_await Fetch(serverTime.GetResult());
    // Lowered before the dialog is told, so that GetListState no longer counts this fetch.
    --fetchCount;
    if (AnnouncementDialog* dialog = GameLayer::Get().FindAnnouncementDialog()) dialog->FinishFetch();
    AnnouncementDialog::RefreshDialogButton();
}

Routine AnnouncementReceiverLeaf::Fetch(DateTime serverTime) {
    constexpr double patience = 5;
    const auto request = QuorliCentral::Get()->GetSdk().FetchAnnouncements(serverTime);
    co_await AwaitTask(request, patience);
    if (HasAnswered(request)) {
        announceList = request.GetResult();
        hasAnswered = true;
        Log::Info("Announce count = ", announceList.size());
    }
}

} // namespace Zorvan::Game
