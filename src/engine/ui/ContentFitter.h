#pragma once

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// Makes its rectangle as wide, or as high, as the text or the row of things that it holds.
class ContentFitter final : public Component {
    ZORVAN_CLASS(ContentFitter, Component)
public:
    /// The room that is left around the content.
    Padding padding;

    ContentFitter();

    /// Returns the size that the rectangle gets if it has the given one now.
    Vec2 FindSize(Vec2 size) const;
    void Fit();

private:
    bool fitsWidth = false, fitsHeight = true;
};

} // namespace Zorvan
