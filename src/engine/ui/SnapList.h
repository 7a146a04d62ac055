#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"

namespace Zorvan {

/// A scroll view that puts its items in a column, or a row, and always comes to rest with one of them in the middle: a
/// dial to choose from. The items are the children of the content, counted from 0.
class SnapList final : public ScrollView {
    ZORVAN_CLASS(SnapList, ScrollView)
public:
    Event<int> onClosestChanged; ///< Is raised when another item is nearest to the middle.
    Event<int> onSettled;        ///< Is raised when the list rests on an item.

    std::vector<Ptr<Node>> sizeItems; ///< The items that take up room, or none for all.
    std::vector<Ptr<Node>> snapItems; ///< The items that may rest in the middle, or none for all.

    SnapList() { isHorizontal = false; }

    /// Rests on an item at once, and raises both events like any other move.
    void JumpTo(int index);
    /// Sets whether an item is kept from resting in the middle.
    void SetLocked(int index, bool value);
    /// Puts the items in their places again, after items or filters have changed.
    void UpdateLayout();

    void OnDragBegin(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent& event) override;
    void OnWheel(const PointerEvent& event) override;
    void OnEnable() override;
    void OnLateFrame() override;

protected:
    Vec2 FindWayBack(Vec2 moved) const override;

private:
    float spacing = 0;
    std::vector<Ptr<Node>> locked;
    /// The item it rests on or goes to.
    int target = -1;
    int closest = -1;
    bool isSettled = false;

    int GetAxis() const { return isVertical ? 1 : 0; }
    bool CanSnap(const Node& item) const;
    /// Returns how far the content must move for an item to stand in the middle.
    float FindWayTo(const Node& item) const;
    /// Returns the item nearest to the middle once the content has moved on, or -1.
    int FindClosest(float moved) const;
    void ShowClosest();
};

} // namespace Zorvan
