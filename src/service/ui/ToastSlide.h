#pragma once

#include "engine/scene/Routine.h"

namespace Zorvan {
class UiRect;
}

namespace OstraCommon::UI {

/// Moves a toast from the upper edge into the screen and back. Runs on real time, so it also works while the game is
/// paused.
struct ToastSlide {
    /// Returns the next height of a moving toast. The toast moves from the height "from" to the height "to", and
    /// "present" is its current height. "share" is the part of the moving time that has passed, from 0 to 1.
    float (*step)(float from, float to, float present, float share);
    /// Says where the toast stops on a portrait screen with a notch. The distance from the upper edge of the screen is
    /// this number times half the notch's height.
    float notchClearance;

    /// Moves the toast in, keeps it there for holdSeconds, and moves it back.
    Zorvan::Routine Run(Zorvan::UiRect& rect, float holdSeconds) const;

private:
    float FindRestingHeight() const;
    Zorvan::Routine MoveTo(Zorvan::UiRect& rect, float height) const;
};

} // namespace OstraCommon::UI
