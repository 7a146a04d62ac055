/*
 * Paints each node before its children, so children cover their parent and later siblings cover
 * earlier ones. Opacity is handed down as a product, and clip areas enclose the painting of the
 * children.
 */
#include "engine/ui/CanvasPainter.h"

#include "engine/render/Painter.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Graphic.h"

namespace Zorvan {

namespace {

void PaintBranch(Painter& painter, const Canvas* canvas, Node& node, float alpha) {
    if (!node.IsActive()) return;
    // A canvas inside this one is drawn separately.
    if (const auto* inner = node.Get<Canvas>(); inner && inner != canvas && inner->IsEnabled()) return;
    if (const auto* group = node.Get<CanvasGroup>(); group && group->IsEnabled()) alpha *= group->alpha;
    // Skips the whole branch, since no factor further down is applied once the product is 0.
    if (alpha <= 0) return;

    for (Component* component : node.GetComponents())
        if (auto* graphic = component->As<Graphic>(); graphic && graphic->IsEnabled()) {
            painter.SetTransform(node.GetMatrix());
            FrameLoop::Guard(*graphic, "Paint", [&] { graphic->Paint(painter, alpha); });
        }

    const auto* clip = node.Get<ClipArea>();
    const bool isClipping = clip && clip->IsEnabled();
    // The node's own graphics are already painted, so the clip cuts only its descendants. It must
    // be popped before the next sibling is painted.
    if (isClipping) painter.PushClip(UiRect::Of(node).GetScreenRect());
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling())
        PaintBranch(painter, canvas, *child, alpha);
    if (isClipping) painter.PopClip();
}

} // namespace

void PaintCanvases(Painter& painter) {
    for (Canvas* canvas : Canvas::GetActive()) {
        const Node* above = canvas->GetNode().GetParent();
        // The walk starts at the canvas, so the groups above a nested canvas have to be multiplied
        // in here.
        PaintBranch(painter, canvas, canvas->GetNode(), above ? CanvasGroup::FindAlpha(*above) : 1);
    }
}

// With null as the canvas, every enabled Canvas in the branch is skipped, even one on the top
// node.
void PaintElements(Painter& painter, Node& top) { PaintBranch(painter, nullptr, top, 1); }

} // namespace Zorvan
