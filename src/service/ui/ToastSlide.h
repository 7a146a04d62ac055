#pragma once

#include "engine/scene/Routine.h"

namespace Zorvan {
class UiRect;
}

namespace OstraCommon::UI {

/// How a toast comes in from the upper edge of the screen and goes back. It runs on real time, also in a paused game.
struct ToastSlide {
    /// Returns the next height on the way between two, given the present one and the share of the time that is over.
    float (*step)(float from, float to, float present, float share);
    /// How far the toast rests below the edge of a portrait screen, in halves of the height of the notch.
    float notchClearance;

    /// Slides from the rectangle's present height to the edge, stays there, and slides back.
    Zorvan::Routine Run(Zorvan::UiRect& rect, float holdSeconds) const;

private:
    float FindRestingHeight() const;
    Zorvan::Routine MoveTo(Zorvan::UiRect& rect, float height) const;
};

} // namespace OstraCommon::UI
