#include "engine/ui/Canvas.h"

#include "engine/core/Describe.h"
#include "engine/render/Graphics.h"
#include "engine/scene/FrameLoop.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/AnyLabel.h"
#include "engine/ui/CanvasPainter.h"
#include "engine/ui/CanvasScaler.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/Screen.h"
#include "engine/ui/WorldCanvas.h"

namespace Zorvan {

ZORVAN_FIELDS(Canvas, sortingOrder);

namespace {

/// Returns all canvases in the order in which they were created.
std::vector<Canvas*>& GetAll() {
    // Never freed, because canvases may still be destroyed at the end of the program.
    static auto* all = new std::vector<Canvas*>;
    return *all;
}

} // namespace

Canvas::Canvas() {
    UiRect::Of(GetNode());
    GetAll().push_back(this);
}

Canvas::~Canvas() { std::erase(GetAll(), this); }

void Canvas::Install() {
    static bool isInstalled = false;
    if (std::exchange(isInstalled, true)) return;
    FrameLoop::AddHook(FrameLoop::Moment::Layout, [] {
        FitAll();
        for (Canvas* canvas : GetActive())
            if (canvas->IsRoot()) Layout::UpdateBelow(canvas->GetNode());
        Pointer::FollowElements();
    });
    Graphics::AddOverlay(0, PaintCanvases);
}

const std::vector<Canvas*>& Canvas::GetActive() {
    static std::vector<Canvas*> active;
    active.clear();
    for (Canvas* canvas : GetAll())
        if (canvas->IsActiveAndEnabled() && !IsGoing(canvas->GetNode())) active.push_back(canvas);
    // This is an insertion sort, which keeps the sequence of canvases with the same sorting order.
    for (std::size_t i = 1; i < active.size(); ++i)
        for (std::size_t k = i; k > 0 && active[k - 1]->sortingOrder > active[k]->sortingOrder; --k)
            std::swap(active[k - 1], active[k]);
    return active;
}

bool Canvas::IsGoing(const Node& node) {
    for (const Node* above = &node; above; above = above->GetParent())
        if (above->IsDoomed()) return true;
    return false;
}

bool Canvas::IsRoot() const {
    const Node* parent = GetNode().GetParent();
    return !parent || !parent->GetAbove<Canvas>();
}

float Canvas::GetScale() const { return GetNode().GetWorldScale().x; }

float Canvas::FindScale(const Node& element) {
    if (const auto* canvas = element.GetAbove<Canvas>()) return canvas->GetScale();
    const auto* inWorld = element.GetAbove<WorldCanvas>();
    return inWorld ? inWorld->GetScale() : 1;
}

void Canvas::OnEnable() { FitToScreen(); }

void Canvas::FitAll() {
    for (Canvas* canvas : GetActive()) canvas->FitToScreen();
}

void Canvas::FitToScreen() {
    if (!IsRoot()) return;
    const Vec2 screen = Screen::GetSize();
    const auto* scaler = Get<CanvasScaler>();
    const float scale = scaler && scaler->IsEnabled() ? scaler->FindScale(screen) : 1;
    Node& node = GetNode();
    if (node.GetLocalScale().x != scale) {
        node.SetLocalScale(Vec3(scale, scale, 1));
        // The labels must draw their letters again, in the size that fits the new scale.
        node.FindBelow<AnyLabel>([](AnyLabel& label) { return label.MarkMeshDirty(), false; });
    }
    UiRect& rect = UiRect::Of(node);
    rect.SetAnchor(Anchor::Center);
    rect.SetAnchoredPosition(screen / 2.0f);
    rect.SetSizeDelta(screen / scale);
}

} // namespace Zorvan
