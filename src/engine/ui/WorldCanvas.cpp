/*
 * Draws a tree of interface elements as one renderer in the world. Paint first settles the letter
 * scale and the layouts, then draws the elements.
 */
#include "engine/ui/WorldCanvas.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Describe.h"
#include "engine/render/Painter.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/CanvasPainter.h"

namespace Zorvan {

ZORVAN_FIELDS(WorldCanvas, pixelsPerUnit);

WorldCanvas::WorldCanvas() {
    UiRect::Of(GetNode());
    SetSortingLayer("Widget");
}

void WorldCanvas::OnEnable() {
    Renderer::OnEnable();
    GetNode().SetLocalScale(Vec3(1 / pixelsPerUnit, 1 / pixelsPerUnit, 1));
}

void WorldCanvas::Paint(Painter& painter) {
    Node& node = GetNode();
    const float exact = painter.GetPixelsPerUnit() * std::abs(node.GetWorldScale().y);
    // Rounding to quarters keeps a slow zoom from rebuilding the labels in each frame: 1.1 and
    // 1.05 both give 1. The lower limit of 0.25 keeps the scale above 0.
    if (const float rounded = std::max(std::round(exact * 4), 1.0f) / 4; std::exchange(scale, rounded) != rounded)
        node.FindBelow<AnyLabel>([](AnyLabel& label) { return label.MarkMeshDirty(), false; });
    // Layouts are updated when painting, so invisible canvases cost nothing.
    Layout::UpdateBelow(node);
    PaintElements(painter, node);
}

Rect WorldCanvas::GetBounds() const { return BoundsOf(GetNode().GetMatrix(), Get<UiRect>()->GetPlacedRect()); }

} // namespace Zorvan
