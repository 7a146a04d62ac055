/*
 * Extends ScrollView so that it comes to rest at an item. The target index is chosen at the end of
 * a drag, by the wheel, by JumpTo or by UpdateLayout. FindWayBack then returns the way to that
 * target, so the springing in ScrollView::Roll carries the list there. OnLateFrame raises the
 * events as the list moves and arrives.
 */
#include "engine/ui/SnapList.h"

#include <algorithm>

#include "engine/core/Describe.h"
#include "engine/ui/Layout.h"

namespace Zorvan {

ZORVAN_DESCRIBE(SnapList) {
    ZORVAN_OPTIONAL(onClosestChanged, onSettled, spacing, sizeItems, snapItems);
    ZORVAN_METHODS(JumpTo, UpdateLayout);
}

namespace {

/// A released list stops at the item that it would reach in this many seconds at its last speed.
constexpr float FlickSeconds = 0.15f;

bool Holds(const std::vector<Ptr<Node>>& list, const Node& node) {
    return std::find(list.begin(), list.end(), &node) != list.end();
}

} // namespace

bool SnapList::CanSnap(const Node& item) const {
    return item.IsActive() && (snapItems.empty() || Holds(snapItems, item)) && !Holds(locked, item);
}

void SnapList::SetLocked(int index, bool value) {
    Node* item = content ? content->GetNode().GetChild(index) : nullptr;
    if (!item) return;
    // Removed first, so that an item is never in the list twice. The target does not change here,
    // even if it is the item being locked.
    std::erase(locked, Ptr<Node>(item));
    if (value) locked.push_back(item);
}

void SnapList::UpdateLayout() {
    if (!content) return;
    Layout::UpdateAround(GetViewport().GetNode());
    const int axis = GetAxis();
    // Columns start at the top, and rows at the left.
    const Vec2 begin = axis == 1 ? Vec2(0.5f, 1) : Vec2(0, 0.5f);
    const float direction = axis == 1 ? -1 : 1;
    float length = 0;
    for (Node* item = content->GetNode().GetFirstChild(); item; item = item->GetNextSibling()) {
        auto* rect = item->Get<UiRect>();
        if (!rect || !item->IsActive() || !(sizeItems.empty() || Holds(sizeItems, *item))) continue;
        if (length > 0) length += spacing;
        const float size = rect->GetPlacedRect().GetSize()[axis];
        const float toPivot = axis == 1 ? 1 - rect->GetPivot().y : rect->GetPivot().x;
        rect->SetAnchorMin(begin);
        rect->SetAnchorMax(begin);
        Vec2 place(0);
        // For example, in a column with a spacing of 10, items 100 and 60 high with centered
        // pivots are placed at -50 and -140, and the length becomes 170.
        place[axis] = direction * (length + size * toPivot);
        rect->SetAnchoredPosition(place);
        length += size;
    }
    Vec2 size = content->GetPlacedRect().GetSize();
    size[axis] = length;
    content->SetSize(size);

    // A target that is still usable is kept. Otherwise the list starts to move to the nearest
    // item.
    if (const Node* item = content->GetNode().GetChild(target); item && CanSnap(*item)) return;
    target = FindClosest(0);
    isSettled = false;
}

float SnapList::FindWayTo(const Node& item) const {
    const int axis = GetAxis();
    const auto* rect = item.Get<UiRect>();
    const Node& row = content->GetNode();
    // The center of the item in coordinates of the content. The next line converts it to those of
    // the viewport, in which both centers can be compared.
    const Vec2 middle = Vec2(item.GetLocalPosition()) + (rect ? rect->GetPlacedRect().GetCenter() : Vec2(0));
    const Vec2 inWindow = Vec2(row.GetLocalPosition()) + middle * Vec2(row.GetLocalScale());
    return GetViewport().GetPlacedRect().GetCenter()[axis] - inWindow[axis];
}

int SnapList::FindClosest(float moved) const {
    int found = -1, index = 0;
    float least = 0;
    for (const Node* item = content->GetNode().GetFirstChild(); item; item = item->GetNextSibling(), ++index) {
        // After a movement by `moved`, this much of the way to the item is left.
        const float way = std::abs(FindWayTo(*item) - moved);
        // Of two items equally far away, the first wins. The index also counts items that are
        // skipped, so that it suits GetChild.
        if (!CanSnap(*item) || (found >= 0 && way >= least)) continue;
        found = index;
        least = way;
    }
    return found;
}

// Unlike the base method, this does not depend on `movement`. Without a drag it leads to the
// target, even from a place within the limits.
Vec2 SnapList::FindWayBack(Vec2 moved) const {
    const Node& row = content->GetNode();
    const int axis = GetAxis();
    Vec2 way(0);
    if (IsDragged()) {
        // The player can drag the list until its first or last item is in the center, but no further.
        float low = 0, high = 0;
        bool isFirst = true;
        for (const Node* item = row.GetFirstChild(); item; item = item->GetNextSibling()) {
            if (!CanSnap(*item)) continue;
            const float place = FindWayTo(*item);
            low = isFirst ? place : std::min(low, place);
            high = isFirst ? place : std::max(high, place);
            isFirst = false;
        }
        // If the ways to the items go from -50 to 170, a movement of 200 is cut to 170, and the
        // result is -30.
        if (!isFirst) way[axis] = std::clamp(moved[axis], low, high) - moved[axis];
    } else if (const Node* item = row.GetChild(target)) {
        way[axis] = FindWayTo(*item) - moved[axis];
    }
    return way;
}

void SnapList::ShowClosest() {
    const int now = FindClosest(0);
    if (now == closest) return;
    closest = now;
    onClosestChanged.Invoke(now);
}

void SnapList::JumpTo(int index) {
    const Node* item = content ? content->GetNode().GetChild(index) : nullptr;
    if (!item) return;
    UpdateLayout();
    // Set after UpdateLayout, which may choose another target, and before FindWayBack, which reads
    // it. Setting `closest` too keeps ShowClosest from reporting the same item again.
    target = closest = index;
    isSettled = true;
    velocity = Vec2(0);
    MoveContent(FindWayBack(Vec2(0)));
    onClosestChanged.Invoke(index);
    onSettled.Invoke(index);
}

void SnapList::OnEnable() {
    if (!content) return;
    UpdateLayout();
    MoveContent(FindWayBack(Vec2(0)));
    // Stored directly, and the list counts as settled, so enabling it raises neither
    // onClosestChanged nor onSettled.
    closest = FindClosest(0);
    isSettled = true;
}

void SnapList::OnDragBegin(const PointerEvent& event) {
    ScrollView::OnDragBegin(event);
    isSettled = false;
}

void SnapList::OnDragEnd(const PointerEvent& event) {
    ScrollView::OnDragEnd(event);
    // At 600 units per second the list would move 90 more. Of two items 0 and 110 away, the second
    // is chosen, because it would be only 20 away then.
    if (content) target = FindClosest(velocity[GetAxis()] * FlickSeconds);
}

void SnapList::OnWheel(const PointerEvent& event) {
    if (!content) return;
    const int step = event.wheel > 0 ? -1 : 1;
    // Passes over items at which the list may not stop. If there is no other in this direction,
    // the target stays. Only the target changes here, and Roll does the moving.
    for (int next = target + step; const Node* item = content->GetNode().GetChild(next); next += step)
        if (CanSnap(*item)) {
            target = next;
            isSettled = false;
            return;
        }
}

void SnapList::OnLateFrame() {
    // Moves the content first, so that the checks below see its new place.
    ScrollView::OnLateFrame();
    if (!content) return;
    ShowClosest();
    if (isSettled || IsDragged() || target < 0 || Length(FindWayBack(Vec2(0))) > 0.5f) return;
    // Set before the event, so that a listener that calls Settle does not cause another jump.
    isSettled = true;
    onSettled.Invoke(target);
}

} // namespace Zorvan
