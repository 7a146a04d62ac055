#pragma once

#include "game/screens/Annotation.h"

namespace Zorvan::Game {

/// Shows a toast the first time that a file cannot be saved. When damaged save files were copied, shows a toast with
/// their names. This object belongs to the game instance.
class SaveFailureNotice : public Widget {
    ZORVAN_CLASS(SaveFailureNotice, Widget)
public:
    void OnCreate() override;

private:
    AnnotationCreater failure, keptCopy;
    bool hasFailed = false;
    std::string keptFiles; ///< The damaged save files that were copied. The next toast names them.

    void HearFailure();
    void HearCopy(const std::string& file);
    Routine TellFailure();
    Routine TellCopies();
    /// Waits until the player can see a new toast: until there is no CoverWindow, no LoadingWindow and no earlier
    /// toast.
    Routine WaitForView();
};

} // namespace Zorvan::Game
