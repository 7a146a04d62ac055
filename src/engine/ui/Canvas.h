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
    Canvas();
    ~Canvas() override;

    /// Hooks all canvases into the frame loop and the drawing. Once at the start of the program.
    static void Install();

    /// Canvases with a higher order are drawn over the others and are first asked for what lies under a finger; of two
    /// with the same order the one made later lies on top.
    int GetSortingOrder() const { return sortingOrder; }
    void SetSortingOrder(int value) { sortingOrder = value; }

    /// Pixels of the screen for one unit of the canvas.
    float GetScale() const;
    /// The same for an element of a canvas or of a world canvas.
    static float FindScale(const Node& element);
    bool IsRoot() const;

    /// All canvases that are active, the lowest first.
    static const std::vector<Canvas*>& GetActive();
    /// Whether a node, or one above it, was destroyed in this frame. It still works until the frame ends, but nobody
    /// sees or touches it any more.
    static bool IsGoing(const Node& node);

    void OnEnable() override;

private:
    int sortingOrder = 0;

    void FitToScreen();
    static void FitAll();
};

} // namespace Zorvan
