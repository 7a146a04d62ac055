#pragma once

#include "engine/core/Math.h"
#include "engine/core/Values.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// The position of a text or a child element in a rectangle.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// Returns the point of a rectangle that `alignment` names. (0, 0) is the lower left corner, and (1, 1) the upper right
/// one.
constexpr Vec2 ShareOf(Alignment alignment) {
    const int place = static_cast<int>(alignment);
    return {static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
}

/// The part of the parent to which a rectangle is attached: a point, an edge along which it stretches, or the whole
/// parent. Custom stands for any other part.
enum class Anchor {
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
    TopEdge,
    BottomEdge,
    LeftEdge,
    RightEdge,
    Fill,
    Custom
};

/// The space at the four sides of a rectangle. Content may write a single number for all sides.
struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;

    Vec2 GetSize() const { return {left + right, top + bottom}; }
    bool operator==(const Padding&) const = default;
    static void Describe(RecordBuilder<Padding>& record);
};

/// The rectangle of an element of the user interface. Each element has one, which is added automatically.
///
/// The rectangle is placed relative to that of the parent node. Two anchors define a part of the parent, with
/// coordinates from (0, 0) at the lower left corner to (1, 1). If both anchors are equal, the rectangle keeps its size.
/// If they differ, the rectangle stretches with this part. The pivot is the point of the rectangle that is at the
/// position of the node. Setting a value moves the node immediately. If code moves the node directly, the node keeps
/// its new position. In content, the anchor must be the first field:
///
///     {"type": "UiRect", "anchor": "topRight", "size": [200, 60], "position": [-20, -20]}
///     {"type": "UiRect", "anchor": "fill", "margin": 12}
class UiRect final : public Component {
    ZORVAN_CLASS(UiRect, Component)
public:
    UiRect();
    /// Returns the rectangle of a node. Adds one if the node has none.
    static UiRect& Of(Node& node);

    Vec2 GetAnchorMin() const { return anchorMin; }
    void SetAnchorMin(Vec2 value);
    Vec2 GetAnchorMax() const { return anchorMax; }
    void SetAnchorMax(Vec2 value);
    Vec2 GetPivot() const { return pivot; }
    void SetPivot(Vec2 value);
    /// Returns the value that stands for the present anchors and pivot, or Custom if none does.
    Anchor GetAnchor() const;
    /// Sets the anchors and the pivot as `value` says. If the rectangle then stretches along an axis, its margins there
    /// become 0. Does nothing if `value` is Custom or the present anchor.
    void SetAnchor(Anchor value);

    /// Returns the position of the pivot relative to the anchors.
    Vec2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vec2 value);
    /// Returns by how much the rectangle is larger than the part of the parent between its anchors. If the anchors are
    /// equal, this is the size of the rectangle.
    Vec2 GetSizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vec2 value);
    /// Returns the position of the lower left corner relative to the lower left anchor.
    Vec2 GetOffsetMin() const { return GetAnchoredPosition() - sizeDelta * pivot; }
    void SetOffsetMin(Vec2 value);
    /// Returns the position of the upper right corner relative to the upper right anchor.
    Vec2 GetOffsetMax() const { return GetAnchoredPosition() + sizeDelta * (Vec2(1) - pivot); }
    void SetOffsetMax(Vec2 value);
    /// Returns the distances between the edges of the rectangle and the anchors. With Anchor::Fill, the anchors are the
    /// corners of the parent.
    Padding GetMargin() const;
    /// Sets the distances between the edges of the rectangle and the anchors. Has no effect along an axis on which the
    /// rectangle does not stretch.
    void SetMargin(const Padding& value);

    /// Returns the rectangle in local coordinates of the node, whose origin is the pivot. First updates the layouts
    /// that can change the rectangle.
    Rect GetRect() const;
    Vec2 GetSize() const { return GetRect().GetSize(); }
    /// Sets the size of the rectangle, regardless of its anchors.
    void SetSize(Vec2 value);
    /// Returns the same as GetRect, but without updating any layout.
    Rect GetPlacedRect() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }

    /// Returns an axis-aligned rectangle around the element on the screen, in pixels from the lower left corner.
    Rect GetScreenRect() const;
    /// Converts a position on the screen to local coordinates of the node. Returns (0, 0) if the node is scaled to 0.
    Vec2 ToLocalPoint(Vec2 screenPoint) const;
    bool Contains(Vec2 screenPoint) const;

    void OnEnable() override { Place(); }
    void OnParentChanged() override { Place(); }

private:
    Vec2 anchorMin = Vec2(0.5f), anchorMax = Vec2(0.5f), pivot = Vec2(0.5f);
    Vec2 anchoredPosition = Vec2(0), sizeDelta = Vec2(100);
    /// The UiRect of the parent at the last call of Place, or null if the parent had none.
    const UiRect* placedIn = nullptr;
    /// The results of the last call of Place. `placedAt` is the local position of the node, and `size` the size of the
    /// rectangle.
    Vec2 placedAt = Vec2(0), size = Vec2(100);

    bool FindLocalPoint(Vec2 screenPoint, Vec2& local) const;
    const UiRect* FindParent() const;
    /// Returns the point to which the anchored position is relative, in local coordinates of the parent.
    Vec2 FindOrigin(const UiRect* parent) const;
    void Place();
    void PlaceChildren();
};

} // namespace Zorvan
