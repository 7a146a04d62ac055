#pragma once

#include <vector>

#include "engine/ui/ScrollView.h"

namespace Zorvan {

/// A scroll view that arranges its items in a column or a row and always stops with one of them in the center. The
/// player can choose an item by scrolling to it. The items are the children of `content`, and their indices start at 0.
class SnapList final : public ScrollView {
    ZORVAN_CLASS(SnapList, ScrollView)
public:
    Event<int> onClosestChanged; ///< Raised when another item has become the nearest to the center.
    Event<int> onSettled;        ///< Raised when the list has stopped at an item.

    std::vector<Ptr<Node>> sizeItems; ///< The items that UpdateLayout arranges. If empty, all items are arranged.
    /// The items at which the list may stop. If empty, the list may stop at every item.
    std::vector<Ptr<Node>> snapItems;

    SnapList() { isHorizontal = false; }

    /// Moves an item to the center immediately. Raises onClosestChanged and onSettled.
    void JumpTo(int index);
    /// Ends a movement of the list at once, at the item at which the list would have stopped.
    void Settle() {
        if (!isSettled) JumpTo(target);
    }
    /// If `value` is true, the list no longer stops at this item.
    void SetLocked(int index, bool value);
    /// Arranges the items again. Call it after a change of the items, of sizeItems or of snapItems.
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
    /// The index of the item at which the list will stop or has stopped, or -1 if there is none.
    int target = -1;
    int closest = -1;
    bool isSettled = false;

    int GetAxis() const { return isVertical ? 1 : 0; }
    bool CanSnap(const Node& item) const;
    /// Returns how far the content must move to bring an item to the center.
    float FindWayTo(const Node& item) const;
    /// Returns the index of the item that would be nearest to the center if the content moved by `moved`. Considers
    /// only items at which the list may stop. Returns -1 if there is none.
    int FindClosest(float moved) const;
    void ShowClosest();
};

} // namespace Zorvan
