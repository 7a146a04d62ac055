#pragma once

#include <vector>

#include "engine/scene/ScreenRoot.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

/// The root of everything that is drawn over the picture of the game. It fills the screen, and positions of nodes below
/// it are pixels of the screen from the lower left. A canvas inside another one gives its branch a sorting order of its
/// own and is otherwise like any other element.
class Canvas final : public Component, public ScreenRoot {
    ZORVAN_CLASS(Canvas, Component)
public:
    /// Canvases with a higher order are drawn over the others and are first asked for what lies under a finger; of two
    /// with the same order the canvas made later lies on top.
    int sortingOrder = 0;

    Canvas();
    ~Canvas() override;

    /// Hooks all canvases into the frame loop and the drawing. Once at the start of the program.
    static void Install();

    /// Returns the pixels of the screen for one unit of the canvas.
    float GetScale() const;
    /// Returns the pixels of the screen for one unit of an element, which may also stand on a world canvas.
    static float FindScale(const Node& element);
    bool IsRoot() const;

    /// Returns all active canvases, the lowest first.
    static const std::vector<Canvas*>& GetActive();
    /// Returns true if a node, or one above it, was destroyed in this frame. It still works until the frame ends, but
    /// nobody sees or touches it any more.
    static bool IsGoing(const Node& node);

    void OnEnable() override;

private:
    void FitToScreen();
    static void FitAll();
};

} // namespace Zorvan
