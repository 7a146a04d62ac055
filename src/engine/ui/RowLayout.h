#pragma once

#include "engine/ui/GridLayout.h"

namespace Zorvan {

/// Arranges the children of its node in a row or a column.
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
    /// If true, children get the size of their content, such as a text. If false, they keep their own size.
    bool fitsChildren = false;
    /// If true, children get the full height of a row or the full width of a column.
    bool stretchesAcross = false;

    Vec2 FindSize(UiRect& item, Vec2 room) const;
};

} // namespace Zorvan
