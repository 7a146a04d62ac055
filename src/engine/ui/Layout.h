#pragma once

#include <vector>

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// A component that knows how large it would like to be: a text, a row of things.
class Measurable {
public:
    virtual ~Measurable() = default;
    /// Returns the size that it wants when it gets this width. Texts grow downwards in a narrow one.
    virtual Vec2 Measure(float width) = 0;
};

/// Puts the children of its node in their places. That happens before each frame is drawn, and when somebody reads a
/// rectangle, so nobody has to ask for it. A child is only moved when its place has changed: what is moved by hand or
/// by an animation stays there.
class Layout : public Component, public Measurable {
    ZORVAN_CLASS(Layout, Component)
public:
    Padding padding;
    /// Where the children stand when there is room left.
    Alignment childAlignment = Alignment::TopLeft;

    Layout();

    /// Does all layouts of a branch at once.
    static void UpdateBelow(Node& node);
    /// Does the layouts that a node's own rectangle depends on.
    static void UpdateAround(const Node& node);

    /// Returns the size that a child wants: its LayoutItem decides, then what it holds if it is to fit that, then its
    /// own size.
    static Vec2 FindWantedSize(UiRect& item, float width, bool fitsContent);
    /// Returns the size that everything on a node together wants, or 0 if nothing there can be measured.
    static Vec2 MeasureNode(Node& node, float width);

    /// Lets all children be placed anew.
    void OnEnable() override { placed.clear(); }

protected:
    virtual void Arrange() = 0;

    /// Calls the function with each child that takes part: active, and not told to stay out.
    template<class Function> void ForEachItem(Function&& function) const {
        for (Node* child = GetNode().GetFirstChild(); child; child = child->GetNextSibling())
            if (UiRect* item = FindItem(*child)) function(*item);
    }
    int CountItems() const;
    /// Places an item. The corner is the way from the upper left corner of this rectangle to that of the item, to the
    /// right and down.
    void PlaceItem(std::size_t index, UiRect& item, Vec2 corner, Vec2 size);

private:
    struct Place {
        Ptr<UiRect> item;
        Vec2 corner, size;
        bool operator==(const Place&) const = default;
    };

    /// Where each item was put last.
    std::vector<Place> placed;

    static UiRect* FindItem(Node& child);
    static void UpdateNode(Node& node);
};

/// Tells the layout around its node something of its own: a size to have, or to leave the node alone.
class LayoutItem final : public Component {
    ZORVAN_CLASS(LayoutItem, Component)
public:
    /// The size that the item wants. Below 0 it is whatever it would be otherwise.
    Vec2 preferredSize = Vec2(-1);
    /// The item's part of the room that is left over in a row. 0 takes none.
    float flexibility = 0;
    bool isIgnored = false;
};

} // namespace Zorvan
