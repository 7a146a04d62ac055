#pragma once

#include <vector>

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// The interface of components that can calculate the size they need, such as a text or a row of elements.
class Measurable {
public:
    virtual ~Measurable() = default;
    /// Returns the size that the component needs if it is at most `width` wide. A `width` of 0 means no limit.
    virtual Vec2 Measure(float width) = 0;
};

/// The base of components that arrange the children of their node. Layouts are updated automatically before each frame
/// is drawn and whenever a rectangle is read. An update moves only children whose calculated position or size has
/// changed, so that animations can move the others.
class Layout : public Component, public Measurable {
    ZORVAN_CLASS(Layout, Component)
public:
    Padding padding;
    /// The position of the children if there is more space than they need.
    Alignment childAlignment = Alignment::TopLeft;

    Layout();

    /// Updates all layouts on a node and its descendants.
    static void UpdateBelow(Node& node);
    /// Updates all layouts that can change the rectangle of a node. These are on the node itself and on its ancestors.
    static void UpdateAround(const Node& node);

    /// Returns the size that a child should get: the preferred size of its LayoutItem, or else the size that its
    /// ContentFitter sets, or else the size of its content (only if `fitsContent` is true), or else its present size.
    /// `width` is the maximum width of the content, or 0 for no limit.
    static Vec2 FindWantedSize(UiRect& item, float width, bool fitsContent);
    /// Returns the size that the components of a node need, or (0, 0) if none of them is Measurable.
    static Vec2 MeasureNode(Node& node, float width);

    /// Forgets where the children are, so that the next update places all of them again.
    void OnEnable() override { placed.clear(); }

protected:
    /// Arranges the children. Subclasses call PlaceItem for each child that ForEachItem finds.
    virtual void Arrange() = 0;

    /// Calls `function` with each child that the layout arranges. Skips children that are inactive or have
    /// LayoutItem::isIgnored.
    template<class Function> void ForEachItem(Function&& function) const {
        for (Node* child = GetNode().GetFirstChild(); child; child = child->GetNextSibling())
            if (UiRect* item = FindItem(*child)) function(*item);
    }
    int CountItems() const;
    /// Sets position and size of an item. `index` is its number among the items, starting at 0. `corner` is the item's
    /// upper left corner, measured to the right and down from the upper left corner of the layout's rectangle.
    void PlaceItem(std::size_t index, UiRect& item, Vec2 corner, Vec2 size);

private:
    struct Place {
        Ptr<UiRect> item;
        Vec2 corner, size;
        bool operator==(const Place&) const = default;
    };

    /// The last position and size of each item.
    std::vector<Place> placed;

    static UiRect* FindItem(Node& child);
    static void UpdateNode(Node& node);
};

/// Changes how a layout treats this node, which must be a direct child of the layout's node.
class LayoutItem final : public Component {
    ZORVAN_CLASS(LayoutItem, Component)
public:
    /// The width and height that the item gets. If one of them is negative, the layout chooses it as for nodes without
    /// a LayoutItem.
    Vec2 preferredSize = Vec2(-1);
    /// The item's share of the remaining space in a row or column, compared to the shares of the other items. 0 means
    /// none.
    float flexibility = 0;
    /// If true, layouts do not move the item.
    bool isIgnored = false;
};

} // namespace Zorvan
