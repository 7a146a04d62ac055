#pragma once

#include "engine/core/Math.h"
#include "engine/render/Picture.h"

namespace Zorvan {

/// All pictures and letters lie on the pages of one array texture, so that whatever is drawn together needs no switch
/// between textures. A place on the pages is one pair of coordinates: the whole part of x is the number of the page,
/// the rest runs from 0 to 1, as y does.
///
/// A page is filled with rows of pictures of about the same height. Its pictures may go one by one, and the page is
/// used anew once it has none left.
class Pages {
public:
    static constexpr int Size = 2048;
    /// Pages that are no pictures but drawn by rule: a white band with smooth upper and lower edges, and a round spot
    /// that fades out to its edge. The middle of the band is plain white.
    static constexpr Rect GetBand() { return {254.25f, 0, 0.5f, 1}; }
    static constexpr Rect GetWhite() { return {254.5f, 0.5f, 0.001f, 0.001f}; }
    static constexpr Rect GetSpot() { return {255, 0, 1, 1}; }

    /// Brings a picture onto a page; one that is larger than a page is made smaller.
    static Rect Add(const Picture& picture);
    static void Remove(const Rect& place);

    /// Makes them the texture of a unit of the graphics card.
    static void Bind(int unit);
};

} // namespace Zorvan
