/*
 * Walks the node tree to update layouts and supplies what subclasses need to measure and place
 * children. UpdateBelow and UpdateAround both end in UpdateNode, which runs the fitter and then
 * Arrange. A subclass's Arrange gets its children from ForEachItem and hands their corners and
 * sizes to PlaceItem. PlaceItem compares them with `placed` and writes to a rectangle only if
 * something differs.
 */
#include "engine/ui/Layout.h"

#include "engine/core/Describe.h"
#include "engine/scene/FrameLoop.h"
#include "engine/ui/ContentFitter.h"

namespace Zorvan {

ZORVAN_FIELDS(Layout, padding, childAlignment);

ZORVAN_DESCRIBE(LayoutItem) {
    type.Field("size", &LayoutItem::preferredSize);
    ZORVAN_OPTIONAL(flexibility);
    type.Field("ignored", &LayoutItem::isIgnored);
}

Layout::Layout() { UiRect::Of(GetNode()); }

// The fitter runs first because it can change the size of the node, on which Arrange depends.
void Layout::UpdateNode(Node& node) {
    if (auto* fitter = node.Get<ContentFitter>(); fitter && fitter->IsEnabled())
        FrameLoop::Guard(*fitter, "Fit", [&] { fitter->Fit(); });
    if (auto* layout = node.Get<Layout>(); layout && layout->IsEnabled())
        FrameLoop::Guard(*layout, "Arrange", [&] { layout->Arrange(); });
}

void Layout::UpdateBelow(Node& node) {
    if (!node.IsActiveInHierarchy()) return;
    UpdateNode(node);
    for (Node* child = node.GetFirstChild(); child; child = child->GetNextSibling()) UpdateBelow(*child);
}

void Layout::UpdateAround(const Node& node) {
    if (!node.IsActiveInHierarchy()) return;
    // The ancestors come first, because their layouts can change the size of this node. The layout of this node depends
    // on its size.
    if (node.GetParent()) UpdateAround(*node.GetParent());
    UpdateNode(const_cast<Node&>(node));
}

UiRect* Layout::FindItem(Node& child) {
    if (!child.IsActive()) return nullptr;
    const auto* wishes = child.Get<LayoutItem>();
    return wishes && wishes->isIgnored ? nullptr : child.Get<UiRect>();
}

int Layout::CountItems() const {
    int count = 0;
    ForEachItem([&](UiRect&) { ++count; });
    return count;
}

Vec2 Layout::MeasureNode(Node& node, float width) {
    // The maximum is taken per axis, so contents of (100, 20) and (60, 40) give (100, 40).
    Vec2 size(0);
    for (Component* component : node.GetComponents())
        if (auto* content = dynamic_cast<Measurable*>(component); content && component->IsEnabled())
            size = glm::max(size, content->Measure(width));
    return size;
}

Vec2 Layout::FindWantedSize(UiRect& item, float width, bool fitsContent) {
    Node& node = item.GetNode();
    Vec2 size = item.GetPlacedRect().GetSize();
    if (const auto* fitter = node.Get<ContentFitter>(); fitter && fitter->IsEnabled()) {
        size = fitter->FindSize(size);
    } else if (fitsContent) {
        const Vec2 wanted = MeasureNode(node, width);
        // (0, 0) means that nothing was measured, so the present size stays.
        if (wanted != Vec2(0)) size = wanted;
    }
    // This comes last, so a preferred size of 0 or more overrides everything above, separately for
    // each axis.
    if (const auto* wishes = node.Get<LayoutItem>())
        for (int axis : {0, 1})
            if (wishes->preferredSize[axis] >= 0) size[axis] = wishes->preferredSize[axis];
    return size;
}

void Layout::PlaceItem(std::size_t index, UiRect& item, Vec2 corner, Vec2 size) {
    const Place place{&item, corner, size};
    // If another item was at this index, the stored positions from this index on are out of date.
    if (index >= placed.size() || placed[index].item != &item) placed.resize(index + 1);
    if (placed[index] == place) return;
    placed[index] = place;
    const Vec2 upperLeft(0, 1), pivot = item.GetPivot();
    item.SetAnchorMin(upperLeft);
    item.SetAnchorMax(upperLeft);
    item.SetSizeDelta(size);
    // `corner` counts down but anchored positions count up, hence the minus signs. With corner
    // (10, 20), size (100, 40) and a central pivot, the result is (60, -40).
    item.SetAnchoredPosition({corner.x + size.x * pivot.x, -corner.y - size.y * (1 - pivot.y)});
}

} // namespace Zorvan
