#pragma once

#include "game/screens/Annotation.h"

namespace Zorvan::Game {

/// Tells the player with a toast that something could not be saved. It lies below the game instance, so it speaks only
/// once in each run of the program.
class SaveFailureNotice : public Widget {
    ZORVAN_CLASS(SaveFailureNotice, Widget)
public:
    void OnCreate() override;

private:
    AnnotationCreater annotation;
    bool hasHeard = false;

    void Hear();
    /// Waits until neither the cover nor a loading window is in the way.
    Routine ShowSoon();
};

} // namespace Zorvan::Game
