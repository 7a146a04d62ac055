#pragma once

#include "engine/core/Math.h"
#include "engine/render/Picture.h"

namespace Zorvan {

/// An array texture with all pictures and letters. Because everything is in one texture, it can be drawn without
/// switching textures. Each layer of the array is called a page. A position is given by one pair of coordinates: the
/// integer part of x is the index of the page, and the fraction of x and y are the position on the page, from 0 to 1.
///
/// A page contains rows of pictures with similar heights. The room of a removed picture is reused only after all
/// pictures of its page were removed.
class Pages {
public:
    static constexpr int Size = 2048;
    /// Returns the position for drawing a white band with smooth upper and lower edges. The band is on no page, because
    /// the shader calculates it.
    static constexpr Rect GetBand() { return {254.25f, 0, 0.5f, 1}; }
    /// Returns the position of a plain white point.
    static constexpr Rect GetWhite() { return {254.5f, 0.5f, 0.001f, 0.001f}; }
    /// Returns the position for drawing a round white spot that fades towards its edge. The spot is on no page, because
    /// the shader calculates it.
    static constexpr Rect GetSpot() { return {255, 0, 1, 1}; }

    /// Copies a picture to a page and returns its position. A picture that is larger than a page is scaled down.
    static Rect Add(const Picture& picture);
    static void Remove(const Rect& place);

    /// Binds the array texture, which contains all pages, to a texture unit.
    static void Bind(int unit);
};

} // namespace Zorvan
