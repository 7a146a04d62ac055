#pragma once

#include <functional>

#include "engine/core/Math.h"

namespace Zorvan {

class Painter;

/// Draws every frame: what each camera sees, then what lies over the scene. Also the switches for how it is drawn.
class Graphics {
public:
    /// Hooks into the frame loop and says how picture files are loaded. Once at the start of the program; the window
    /// may follow later, or never.
    static void Install();

    /// Paints over the finished scene in every frame, in pixels of the screen; lower orders first.
    static void AddOverlay(int order, std::function<void(Painter&)> paint);

    /// Sets whether anything is drawn. Otherwise frames run as they do without a window.
    static void SetDrawing(bool value);

    /// Returns the share of the screen's width and height at which the scene is drawn, before it is enlarged: 0.33,
    /// 0.67 or 1. What lies over the scene stays sharp.
    static float GetRenderScale();
    static void SetRenderScale(float value);
    /// Sets how much bright colors shine over their surroundings. 0 switches that off.
    static void SetBloom(float value);
    /// Sets how dark the corners are. 0 switches that off.
    static void SetVignette(float value);

    /// What the last frame took: the renderers that were seen, and the calls that brought them, and all that lies over
    /// them, to the graphics card.
    struct Statistics {
        int drawCalls = 0;
        int renderers = 0;
    };
    static const Statistics& GetStatistics();
};

} // namespace Zorvan
