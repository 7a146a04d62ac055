#pragma once

#include <optional>

#include "engine/core/Math.h"

namespace Zorvan {

/// How a phone or tablet is held. The user interface can adapt to it.
enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

/// The properties of the screen to which the user interface adapts.
class Screen {
public:
    /// Returns the size of the inside of the game's window, in pixels.
    static Vec2 GetSize();

    /// Returns the part of the screen that is not covered by notches or round corners, in pixels. This is the whole
    /// screen unless SetSafeArea has set a part.
    static Rect GetSafeArea();
    static void SetSafeArea(std::optional<Rect> value);

    /// Returns the value that SetOrientation has set. If there is none, returns LandscapeLeft for a wide screen and
    /// Portrait for any other.
    static ScreenOrientation GetOrientation();
    static void SetOrientation(std::optional<ScreenOrientation> value);
};

} // namespace Zorvan
