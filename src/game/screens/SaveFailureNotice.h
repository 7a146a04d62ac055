#pragma once

#include "game/screens/Annotation.h"

namespace Zorvan::Game {

/// Shows a toast when a file could not be saved for the first time since the program started. Shows another toast with
/// the names of damaged save files that were copied. This object belongs to the game instance.
class SaveFailureNotice : public Widget {
    ZORVAN_CLASS(SaveFailureNotice, Widget)
public:
    void OnCreate() override;

private:
    AnnotationCreater failure, keptCopy;
    bool hasFailed = false;
    std::string keptFiles; ///< The names of the copied files for the next toast.

    void HearFailure();
    void HearCopy(const std::string& file);
    Routine TellFailure();
    Routine TellCopies();
    /// Waits until the player can see a new toast: until there is no CoverWindow, no LoadingWindow and no earlier
    /// toast.
    Routine WaitForView();
};

} // namespace Zorvan::Game
