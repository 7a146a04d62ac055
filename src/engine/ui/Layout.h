#pragma once

#include <vector>

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// The interface of components that can calculate the size they need, such as a text or a row of elements.
class Measurable {
public:
    virtual ~Measurable() = default;
    /// Returns the size that is needed at the given width. 0 means that the width is not limited.
    virtual Vec2 Measure(float width) = 0;
};

/// The base of components that arrange the children of their node. Layouts are updated automatically before each frame
/// is drawn and whenever a rectangle is read. A child is moved only if its calculated position has changed, so that
/// animations can move it in between.
class Layout : public Component, public Measurable {
    ZORVAN_CLASS(Layout, Component)
public:
    Padding padding;
    /// The position of the children if there is more space than they need.
    Alignment childAlignment = Alignment::TopLeft;

    Layout();

    /// Updates all layouts on a node and below it.
    static void UpdateBelow(Node& node);
    /// Updates all layouts on a node and above it, which can change the rectangle of the node.
    static void UpdateAround(const Node& node);

    /// Returns the size that a child should get. Uses the preferred size of its LayoutItem if there is one, else the
    /// size of its content if fitsContent is true, else its present size.
    static Vec2 FindWantedSize(UiRect& item, float width, bool fitsContent);
    /// Returns the size that the components of a node need, or (0, 0) if none of them is Measurable.
    static Vec2 MeasureNode(Node& node, float width);

    /// Makes the next update place all children again.
    void OnEnable() override { placed.clear(); }

protected:
    /// Calls PlaceItem for each item.
    virtual void Arrange() = 0;

    /// Calls the function with each child that the layout arranges. Skips children that are inactive or have
    /// LayoutItem::isIgnored.
    template<class Function> void ForEachItem(Function&& function) const {
        for (Node* child = GetNode().GetFirstChild(); child; child = child->GetNextSibling())
            if (UiRect* item = FindItem(*child)) function(*item);
    }
    int CountItems() const;
    /// Sets position and size of an item. `corner` is the item's upper left corner, measured to the right and down from
    /// the upper left corner of the layout's rectangle.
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
    /// The size that the item gets. Negative values are ignored.
    Vec2 preferredSize = Vec2(-1);
    /// How much of the remaining space in a row the item gets, compared to the other items. 0 means none.
    float flexibility = 0;
    /// If true, layouts do not move the item.
    bool isIgnored = false;
};

} // namespace Zorvan
