#pragma once

#include "game/screens/Annotation.h"

namespace Zorvan::Game {

/// Shows a toast when a file could not be saved, but only once until the program ends. When damaged save files were
/// copied, shows another toast with their names. This object belongs to the game instance.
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
    /// Waits until the player can see a toast: until the cover, the loading window and the last toast are gone.
    Routine WaitForView();
};

} // namespace Zorvan::Game
