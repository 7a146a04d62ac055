#pragma once

#include "engine/ui/UiRect.h"

namespace Zorvan {

/// Fits the width or height of its node's rectangle to the content, such as a text or a row of elements.
class ContentFitter final : public Component {
    ZORVAN_CLASS(ContentFitter, Component)
public:
    /// Space around the content.
    Padding padding;

    ContentFitter();

    /// Returns the size that the rectangle would have after a call of Fit. `size` is its present size.
    Vec2 FindSize(Vec2 size) const;
    void Fit();

private:
    bool fitsWidth = false, fitsHeight = true;
};

} // namespace Zorvan
