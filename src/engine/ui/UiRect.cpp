/*
 * Keeps a node's local position and the size of its rectangle in step with the parent's rectangle.
 * Setters change the anchors, pivot, size delta or anchored position and end in Place, which
 * computes the result, writes it to the node and goes down to the children if the size has
 * changed. Code may also move the node directly, so GetAnchoredPosition compares the node with the
 * position that Place last wrote. Offsets and margins are not stored but derived from these
 * values.
 */
#include "engine/ui/UiRect.h"

#include "engine/core/Describe.h"
#include "engine/ui/Layout.h"

namespace Zorvan {

ZORVAN_DESCRIBE(UiRect) {
    type.Property("anchor", &UiRect::GetAnchor, &UiRect::SetAnchor);
    type.Property("anchorMin", &UiRect::GetAnchorMin, &UiRect::SetAnchorMin);
    type.Property("anchorMax", &UiRect::GetAnchorMax, &UiRect::SetAnchorMax);
    type.Property("pivot", &UiRect::GetPivot, &UiRect::SetPivot);
    type.Property("size", &UiRect::GetSizeDelta, &UiRect::SetSizeDelta);
    type.Property("position", &UiRect::GetAnchoredPosition, &UiRect::SetAnchoredPosition);
    type.Property("margin", &UiRect::GetMargin, &UiRect::SetMargin);
}

void Padding::Describe(RecordBuilder<Padding>& record) {
    record.Field("left", &Padding::left)
        .Field("right", &Padding::right)
        .Field("top", &Padding::top)
        .Field("bottom", &Padding::bottom)
        .Short([](const Data& from, Padding& to) {
            if (!from.IsNumber()) return false;
            to.left = to.right = to.top = to.bottom = static_cast<float>(from.AsReal());
            return true;
        });
}

namespace {

struct AnchorValues {
    Vec2 min, max, pivot;
};

AnchorValues ValuesOf(Anchor anchor) {
    switch (anchor) {
    case Anchor::TopEdge: return {{0, 1}, {1, 1}, {0.5f, 1}};
    case Anchor::BottomEdge: return {{0, 0}, {1, 0}, {0.5f, 0}};
    case Anchor::LeftEdge: return {{0, 0}, {0, 1}, {0, 0.5f}};
    case Anchor::RightEdge: return {{1, 0}, {1, 1}, {1, 0.5f}};
    case Anchor::Fill: return {{0, 0}, {1, 1}, {0.5f, 0.5f}};
    default: {
        // The first nine anchors have the same numbers as the alignments, so the cast is valid:
        // TopRight is 2 in both and gives (1, 1). Custom must not get here, because it would give
        // a point outside the parent.
        const Vec2 share = ShareOf(static_cast<Alignment>(anchor));
        return {share, share, share};
    }
    }
}

} // namespace

UiRect::UiRect() {
    // The present position of the node becomes the position relative to the anchors.
    anchoredPosition = placedAt = Vec2(GetNode().GetLocalPosition());
    placedIn = FindParent();
    Place();
}

UiRect& UiRect::Of(Node& node) {
    UiRect* rect = node.Get<UiRect>();
    return rect ? *rect : node.Add<UiRect>();
}

const UiRect* UiRect::FindParent() const {
    const Node* parent = GetNode().GetParent();
    return parent ? parent->Get<UiRect>() : nullptr;
}

Vec2 UiRect::FindOrigin(const UiRect* parent) const {
    // With a parent 200 wide whose pivot is 0.5, and both anchors at 1, x is 200 * (1 - 0.5) =
    // 100, the right edge of the parent.
    return parent ? parent->size * (anchorMin + (anchorMax - anchorMin) * pivot - parent->pivot) : Vec2(0);
}

void UiRect::Place() {
    const UiRect* parent = FindParent();
    // Must come before placedIn and placedAt are overwritten, because a direct move of the node is
    // recognised by their old values.
    anchoredPosition = GetAnchoredPosition();
    placedIn = parent;
    placedAt = FindOrigin(parent) + anchoredPosition;
    Node& node = GetNode();
    if (const Vec3 place = node.GetLocalPosition(); Vec2(place) != placedAt)
        node.SetLocalPosition(Vec3(placedAt, place.z));

    const Vec2 newSize = (parent ? parent->size * (anchorMax - anchorMin) : Vec2(0)) + sizeDelta;
    // Children are placed relative to the size and pivot of this rectangle, not to its position,
    // so a mere move needs no pass over them.
    if (newSize == size) return;
    size = newSize;
    PlaceChildren();
}

void UiRect::PlaceChildren() {
    for (Node* child = GetNode().GetFirstChild(); child; child = child->GetNextSibling())
        if (UiRect* rect = child->Get<UiRect>()) rect->Place();
}

Vec2 UiRect::GetAnchoredPosition() const {
    const Vec2 place = Vec2(GetNode().GetLocalPosition());
    if (place == placedAt) return anchoredPosition;
    const UiRect* parent = FindParent();
    // Under the same parent, a direct move is added: with 10 anchored, 60 placed and the node now
    // at 75, the result is 25. Under another parent, the position is measured from the new origin.
    return parent == placedIn ? anchoredPosition + place - placedAt : place - FindOrigin(parent);
}

void UiRect::SetAnchoredPosition(Vec2 value) {
    // Makes GetAnchoredPosition, which Place calls, see an unmoved node. Otherwise an earlier
    // direct move would be added to the new value.
    placedAt = Vec2(GetNode().GetLocalPosition());
    anchoredPosition = value;
    Place();
}

void UiRect::SetAnchorMin(Vec2 value) {
    anchoredPosition = GetAnchoredPosition();
    anchorMin = value;
    SetAnchoredPosition(anchoredPosition);
}

void UiRect::SetAnchorMax(Vec2 value) {
    anchoredPosition = GetAnchoredPosition();
    anchorMax = value;
    SetAnchoredPosition(anchoredPosition);
}

void UiRect::SetPivot(Vec2 value) {
    anchoredPosition = GetAnchoredPosition();
    if (pivot == value) return;
    pivot = value;
    SetAnchoredPosition(anchoredPosition);
    // Place skips the children while the size is unchanged, but their origins depend on this
    // pivot.
    PlaceChildren();
}

void UiRect::SetSizeDelta(Vec2 value) {
    sizeDelta = value;
    Place();
}

Anchor UiRect::GetAnchor() const {
    for (int number = 0; number < static_cast<int>(Anchor::Custom); ++number) {
        const auto anchor = static_cast<Anchor>(number);
        const AnchorValues values = ValuesOf(anchor);
        if (values.min == anchorMin && values.max == anchorMax && values.pivot == pivot) return anchor;
    }
    return Anchor::Custom;
}

void UiRect::SetAnchor(Anchor value) {
    // Setting the same anchor again must not reset the margins.
    if (value == Anchor::Custom || value == GetAnchor()) return;
    const AnchorValues values = ValuesOf(value);
    Vec2 position = GetAnchoredPosition();
    // An axis that stretches starts with offsets of 0, while the other keeps its values: TopEdge
    // keeps the height and y.
    for (int axis : {0, 1})
        if (values.min[axis] != values.max[axis]) position[axis] = sizeDelta[axis] = 0;
    anchorMin = values.min;
    anchorMax = values.max;
    SetPivot(values.pivot);
    // SetPivot returns early if the pivot is unchanged, so the new anchors are applied here in any
    // case.
    SetAnchoredPosition(position);
}

void UiRect::SetOffsetMin(Vec2 value) {
    // The upper right corner stays in place. With a size delta of 100, a pivot of 0.5 and position
    // 0, moving the lower offset from -50 to -30 makes the size delta 80 and the position 10, so
    // the upper offset is still 10 + 40 = 50.
    const Vec2 change = value - GetOffsetMin();
    sizeDelta -= change;
    SetAnchoredPosition(GetAnchoredPosition() + change * (Vec2(1) - pivot));
}

void UiRect::SetOffsetMax(Vec2 value) {
    const Vec2 change = value - GetOffsetMax();
    sizeDelta += change;
    SetAnchoredPosition(GetAnchoredPosition() + change * pivot);
}

Padding UiRect::GetMargin() const {
    const Vec2 lower = GetOffsetMin(), upper = GetOffsetMax();
    return {lower.x, -upper.x, -upper.y, lower.y};
}

void UiRect::SetMargin(const Padding& value) {
    const Vec2 newLower(value.left, value.bottom), newUpper(-value.right, -value.top);
    Vec2 lower = GetOffsetMin(), upper = GetOffsetMax();
    for (int axis : {0, 1})
        if (anchorMin[axis] != anchorMax[axis]) {
            lower[axis] = newLower[axis];
            upper[axis] = newUpper[axis];
        }
    SetOffsetMin(lower);
    SetOffsetMax(upper);
}

Rect UiRect::GetRect() const {
    Layout::UpdateAround(GetNode());
    return GetPlacedRect();
}

void UiRect::SetSize(Vec2 value) { SetSizeDelta(sizeDelta + value - size); }

Rect UiRect::GetScreenRect() const {
    const Rect rect = GetRect();
    Vec2 lower(std::numeric_limits<float>::max()), upper(std::numeric_limits<float>::lowest());
    // All four corners are needed, because the node may be rotated.
    for (Vec2 corner : {Vec2(rect.x, rect.y), Vec2(rect.GetRight(), rect.y), Vec2(rect.x, rect.GetTop()),
                        Vec2(rect.GetRight(), rect.GetTop())}) {
        const Vec2 point = Vec2(GetNode().ToWorldPoint(Vec3(corner, 0)));
        lower = glm::min(lower, point);
        upper = glm::max(upper, point);
    }
    return {lower.x, lower.y, upper.x - lower.x, upper.y - lower.y};
}

bool UiRect::FindLocalPoint(Vec2 screenPoint, Vec2& local) const {
    const Mat4 matrix = GetNode().GetMatrix();
    const glm::mat2 turn(matrix);
    const float area = glm::determinant(turn);
    if (area == 0) return false;
    local = glm::inverse(turn) * (screenPoint - Vec2(matrix[3]));
    return true;
}

Vec2 UiRect::ToLocalPoint(Vec2 screenPoint) const {
    Vec2 local(0);
    FindLocalPoint(screenPoint, local);
    return local;
}

bool UiRect::Contains(Vec2 screenPoint) const {
    Vec2 local;
    // `local` is read only if FindLocalPoint has set it.
    return FindLocalPoint(screenPoint, local) && GetPlacedRect().Contains(local);
}

} // namespace Zorvan
