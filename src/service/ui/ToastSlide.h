#pragma once

#include "engine/scene/Routine.h"

namespace Zorvan {
class UiRect;
}

namespace OstraCommon::UI {

/// Moves a toast from the upper edge into the screen and back. Runs on real time, so it also works while the game is
/// paused.
struct ToastSlide {
    /// Called in each frame while a toast moves. Returns the new height of the toast. The toast moves from the height
    /// "from" to the height "to", and "present" is its current height. "share" is the part of the moving time that has
    /// passed, from 0 to 1.
    float (*step)(float from, float to, float present, float share);
    /// Keeps a toast below the notch of a portrait screen. The toast moves down by this number times half the notch's
    /// height.
    float notchClearance;

    /// Moves the toast in, keeps it there for holdSeconds, and moves it back.
    Zorvan::Routine Run(Zorvan::UiRect& rect, float holdSeconds) const;

private:
    float FindRestingHeight() const;
    Zorvan::Routine MoveTo(Zorvan::UiRect& rect, float height) const;
};

} // namespace OstraCommon::UI
