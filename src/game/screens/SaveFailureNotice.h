#pragma once

#include "game/screens/Annotation.h"

namespace Zorvan::Game {

/// Tells the player with a toast that something could not be saved, and with another one which damaged save files were
/// copied. It lies below the game instance, so it tells of a failure only once in each run of the program.
class SaveFailureNotice : public Widget {
    ZORVAN_CLASS(SaveFailureNotice, Widget)
public:
    void OnCreate() override;

private:
    AnnotationCreater failure, keptCopy;
    bool hasFailed = false;
    std::string keptFiles; ///< The names that the next toast lists.

    void HearFailure();
    void HearCopy(const std::string& file);
    Routine TellFailure();
    Routine TellCopies();
    /// Waits until neither the cover, a loading window nor the last toast is in the way.
    Routine WaitForView();
};

} // namespace Zorvan::Game
