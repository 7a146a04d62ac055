#pragma once

#include <optional>

#include "engine/core/Math.h"

namespace Zorvan {

/// How a phone or tablet is held. The user interface can adapt to it.
enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

/// The properties of the screen to which the user interface adapts.
class Screen {
public:
    /// Returns the size in pixels.
    static Vec2 GetSize();

    /// Returns the part of the screen that is not covered by notches or round corners, in pixels. This is the whole
    /// screen unless SetSafeArea has set a part.
    static Rect GetSafeArea();
    static void SetSafeArea(std::optional<Rect> value);

    /// Returns how the device is held. If SetOrientation has set no value, this depends on the shape of the screen.
    static ScreenOrientation GetOrientation();
    static void SetOrientation(std::optional<ScreenOrientation> value);
};

} // namespace Zorvan
