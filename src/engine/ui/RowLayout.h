#pragma once

#include "engine/ui/GridLayout.h"

namespace Zorvan {

/// One child after the other, in a row or a column.
class RowLayout final : public Layout {
    ZORVAN_CLASS(RowLayout, Layout)
public:
    /// Horizontal for a row from the left, vertical for a column from the top.
    Axis axis = Axis::Horizontal;
    float spacing = 0;

    Vec2 Measure(float width) override;

protected:
    void Arrange() override;

private:
    /// Gives the children the size of what they hold, such as a text, instead of their own.
    bool fitsChildren = false;
    /// Gives the children all the room across: the width in a column, the height in a row.
    bool stretchesAcross = false;

    Vec2 FindSize(UiRect& item, Vec2 room) const;
};

} // namespace Zorvan
