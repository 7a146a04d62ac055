/*
 * Listens for save files that failed or were copied, and turns these events into toasts. The
 * handlers only note the event and start a routine, which waits in WaitForView before it pops the
 * toast.
 */
#include "game/screens/SaveFailureNotice.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/storage/Folders.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/title/CoverWindow.h"
#include "tree/store/ArchiveJsonFile.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SaveFailureNotice, failure, keptCopy);

void SaveFailureNotice::OnCreate() {
    failure.Init(this);
    keptCopy.Init(this);
    ArchiveJsonFileLeaf::OnNotSaved().Add({this, &SaveFailureNotice::HearFailure});
    ArchiveJsonFileLeaf::OnCopyKept().Add({this, &SaveFailureNotice::HearCopy});
}

void SaveFailureNotice::HearFailure() {
    if (std::exchange(hasFailed, true)) return;
    Log::Info("The saves lie in ", Folders::GetPersistent()); // the logged errors do not name the folder
    StartRoutine(TellFailure());
}

void SaveFailureNotice::HearCopy(const std::string& file) {
    // Only the first name starts a routine. Names heard while it waits are joined with commas and
    // share its toast; TellCopies then empties the list, so a later copy starts a new routine.
    if (keptFiles.empty()) StartRoutine(TellCopies());
    keptFiles += (keptFiles.empty() ? "" : ", ") + file;
}

Routine SaveFailureNotice::TellFailure() {
    co_await WaitForView();
    failure.Pop(Folders::GetPersistent());
}

Routine SaveFailureNotice::TellCopies() {
    co_await WaitForView();
    keptCopy.Pop(std::exchange(keptFiles, {}));
}

Routine SaveFailureNotice::WaitForView() {
    do {
        co_await NextFrame();
    } while (Scenes::Find<CoverWindow>() || Scenes::Find<LoadingWindow>() || GetNode().GetBelow<Annotation>());
}

} // namespace Zorvan::Game
