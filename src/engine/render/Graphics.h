#pragma once

#include <functional>

#include "engine/core/Math.h"

namespace Zorvan {

class Painter;

/// Draws each frame: first what the cameras see, then the overlays, such as the user interface. Also contains the
/// graphics settings.
class Graphics {
public:
    /// Makes the frame loop draw each frame, and makes Assets load picture files. Call it once at the start of the
    /// program. The window may be opened later or never.
    static void Install();

    /// Adds a function that draws on top of the scene in each frame. The function draws in pixels of the screen.
    /// Functions with a lower order are called first.
    static void AddOverlay(int order, std::function<void(Painter&)> paint);

    /// If set to false, nothing is drawn, as if there were no window.
    static void SetDrawing(bool value);

    /// Returns the resolution of the scene as a fraction of the screen's resolution, from 0.1 to 1. Overlays always
    /// have the full resolution.
    static float GetRenderScale();
    static void SetRenderScale(float value);
    /// Sets how strongly bright colors glow. 0 switches the glow off.
    static void SetBloom(float value);
    /// Sets how much the corners of the picture are darkened. 0 leaves them unchanged.
    static void SetVignette(float value);

    /// Describes the last frame. `drawCalls` is the number of draw calls, including those for overlays. `renderers` is
    /// the number of renderers that were visible.
    struct Statistics {
        int drawCalls = 0;
        int renderers = 0;
    };
    static const Statistics& GetStatistics();
};

} // namespace Zorvan
