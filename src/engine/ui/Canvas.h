#pragma once

#include <vector>

#include "engine/scene/ScreenRoot.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

/// The root of a part of the user interface. It is drawn on top of the scene and fills the screen. The world positions
/// of its elements are pixels of the screen, counted from the lower left corner. A canvas inside another canvas only
/// gives its elements their own sorting order.
class Canvas final : public Component, public ScreenRoot {
    ZORVAN_CLASS(Canvas, Component)
public:
    /// A canvas with a higher order is drawn on top of the others and gets clicks first. If two canvases have the same
    /// order, the newer one is on top.
    int sortingOrder = 0;

    Canvas();
    ~Canvas() override;

    /// Adds layout and drawing of all canvases to the frame loop. Call it once at the start of the program.
    static void Install();

    /// Returns the size of one unit of the canvas in pixels of the screen.
    float GetScale() const;
    /// Returns the length of one unit of `element` in pixels of the screen. The element may be on a Canvas or on a
    /// WorldCanvas.
    static float FindScale(const Node& element);
    /// Returns false if the canvas is inside another canvas.
    bool IsRoot() const;

    /// Returns all active canvases, sorted from back to front.
    static const std::vector<Canvas*>& GetActive();
    /// Returns true if the node or one of its ancestors was destroyed in this frame. Such a node exists until the end
    /// of the frame, but it is not drawn and gets no clicks.
    static bool IsGoing(const Node& node);

    void OnEnable() override;

private:
    void FitToScreen();
    static void FitAll();
};

} // namespace Zorvan
