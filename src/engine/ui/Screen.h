#pragma once

#include <optional>

#include "engine/core/Math.h"

namespace Zorvan {

/// How a phone or tablet is held. User interfaces scale and place their parts by it.
enum class ScreenOrientation { Portrait = 1, PortraitUpsideDown, LandscapeLeft, LandscapeRight };

/// The screen as a user interface has to fit it.
class Screen {
public:
    /// Returns the size in pixels.
    static Vec2 GetSize();

    /// Returns the part that no notch or round corner covers, or all of it if the device says nothing.
    static Rect GetSafeArea();
    static void SetSafeArea(std::optional<Rect> value);

    /// Returns how the device is held, by the shape of the screen if it cannot say.
    static ScreenOrientation GetOrientation();
    static void SetOrientation(std::optional<ScreenOrientation> value);
};

} // namespace Zorvan
