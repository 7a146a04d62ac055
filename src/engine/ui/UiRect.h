#pragma once

#include "engine/core/Math.h"
#include "engine/core/Values.h"
#include "engine/scene/Component.h"

namespace Zorvan {

/// Nine places in a rectangle: where a text or a child stands.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };

/// Returns the place as shares of width and height, from (0, 0) at the lower left to (1, 1) at the upper right.
constexpr Vec2 ShareOf(Alignment alignment) {
    const int place = static_cast<int>(alignment);
    return {static_cast<float>(place % 3) / 2, 1 - static_cast<float>(place / 3) / 2};
}

/// What a rectangle holds on to: one of nine places of its parent, a whole edge of it along which it stretches, or all
/// of it.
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

/// Room at the four sides. In content one number stands for all of them.
struct Padding {
    float left = 0, right = 0, top = 0, bottom = 0;

    Vec2 GetSize() const { return {left + right, top + bottom}; }
    bool operator==(const Padding&) const = default;
    static void Describe(RecordBuilder<Padding>& record);
};

/// The rectangle of a user interface element; every element has one, and gets it by itself.
///
/// It places its node inside the rectangle of the parent. Two anchors say which part of the parent it holds on to, as
/// shares from (0, 0) to (1, 1): where they are equal the rectangle keeps its size, where they lie apart it stretches
/// along. The pivot is the point of the rectangle at which the node sits. Writing a value moves the node at once, and a
/// node that was moved by hand keeps its new place. Content names the anchor first, then the rest:
///
///     {"type": "UiRect", "anchor": "topRight", "size": [200, 60], "position": [-20, -20]}
///     {"type": "UiRect", "anchor": "fill", "margin": 12}
class UiRect final : public Component {
    ZORVAN_CLASS(UiRect, Component)
public:
    UiRect();
    /// Returns the rectangle of a node, which gets one if it has none.
    static UiRect& Of(Node& node);

    Vec2 GetAnchorMin() const { return anchorMin; }
    void SetAnchorMin(Vec2 value);
    Vec2 GetAnchorMax() const { return anchorMax; }
    void SetAnchorMax(Vec2 value);
    Vec2 GetPivot() const { return pivot; }
    void SetPivot(Vec2 value);
    /// Returns both anchors and the pivot as one word.
    Anchor GetAnchor() const;
    /// Sets both anchors and the pivot by one word. Along an edge that it stretches with, the rectangle fills the
    /// parent.
    void SetAnchor(Anchor value);

    /// Returns the way from the anchors to the pivot.
    Vec2 GetAnchoredPosition() const;
    void SetAnchoredPosition(Vec2 value);
    /// Returns how much larger the rectangle is than the part between its anchors. That is its size if the anchors are
    /// equal.
    Vec2 GetSizeDelta() const { return sizeDelta; }
    void SetSizeDelta(Vec2 value);
    /// Returns the way from the lower anchor to the lower left corner.
    Vec2 GetOffsetMin() const { return GetAnchoredPosition() - sizeDelta * pivot; }
    void SetOffsetMin(Vec2 value);
    /// Returns the way from the upper anchor to the upper right corner.
    Vec2 GetOffsetMax() const { return GetAnchoredPosition() + sizeDelta * (Vec2(1) - pivot); }
    void SetOffsetMax(Vec2 value);
    /// Returns the room that is left inside the parent.
    Padding GetMargin() const;
    /// Sets the room that is left inside the parent, only where the rectangle stretches.
    void SetMargin(const Padding& value);

    /// Returns the rectangle as the node sees it: the pivot is its origin. Layouts that it depends on are done first.
    Rect GetRect() const;
    Vec2 GetSize() const { return GetRect().GetSize(); }
    /// Gives the rectangle this size, whatever its anchors do.
    void SetSize(Vec2 value);
    /// Returns the rectangle as it was placed last, without doing any layout.
    Rect GetPlacedRect() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }

    /// Returns the rectangle around it on the screen, in pixels from the lower left.
    Rect GetScreenRect() const;
    /// Returns a point of the screen as the node sees it, or (0, 0) if the node is squeezed flat.
    Vec2 ToLocalPoint(Vec2 screenPoint) const;
    bool Contains(Vec2 screenPoint) const;

    void OnEnable() override { Place(); }
    void OnParentChanged() override { Place(); }

private:
    Vec2 anchorMin = Vec2(0.5f), anchorMax = Vec2(0.5f), pivot = Vec2(0.5f);
    Vec2 anchoredPosition = Vec2(0), sizeDelta = Vec2(100);
    /// What came of it at the last placing: the rectangle that was the parent, the node's local position, the size.
    const UiRect* placedIn = nullptr;
    Vec2 placedAt = Vec2(0), size = Vec2(100);

    bool FindLocalPoint(Vec2 screenPoint, Vec2& local) const;
    const UiRect* FindParent() const;
    /// Returns the point of the parent from which the anchored position counts, as the parent's node sees it.
    Vec2 FindOrigin(const UiRect* parent) const;
    void Place();
    void PlaceChildren();
};

} // namespace Zorvan
