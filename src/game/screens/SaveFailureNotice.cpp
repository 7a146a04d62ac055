#include "game/screens/SaveFailureNotice.h"

#include "engine/core/Describe.h"
#include "game/screens/LoadingWindow.h"
#include "game/screens/title/CoverWindow.h"
#include "tree/store/ArchiveJsonFile.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(SaveFailureNotice, annotation);

void SaveFailureNotice::OnCreate() {
    annotation.Init(this);
    ArchiveJsonFileLeaf::OnNotSaved().Add({this, &SaveFailureNotice::Hear});
}

void SaveFailureNotice::Hear() {
    if (!std::exchange(hasHeard, true)) StartRoutine(ShowSoon());
}

Routine SaveFailureNotice::ShowSoon() {
    do {
        co_await NextFrame();
    } while (Scenes::Find<CoverWindow>() || Scenes::Find<LoadingWindow>());
    annotation.Pop();
}

} // namespace Zorvan::Game
