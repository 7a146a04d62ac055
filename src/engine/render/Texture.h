#pragma once

#include <functional>

#include "engine/render/Picture.h"
#include "engine/render/Sprite.h"

namespace Zorvan {

/// A picture file, ready to be drawn. Coordinates on a texture run from (0, 0) at its lower left to (1, 1) at its upper
/// right corner; beyond that it repeats. PictureNotes says how content names parts of one.
class Texture final : public Sprite {
    ZORVAN_CLASS(Texture, Sprite)
public:
    explicit Texture(Picture picture);
    /// Takes a function that is called when the pixels are first needed, which for most pictures of a run is never.
    /// What it throws is logged, and the texture stays plain.
    Texture(Int2 size, std::function<Picture()> makePicture);
    ~Texture() override;

    /// Returns the size in pixels.
    Int2 GetPixelSize() const { return size; }

    /// Returns the smallest rectangle around all pixels that can be seen, in pixels from the lower left corner, or all
    /// of the picture if there are none.
    const Rect& GetVisibleRect() const;

    /// Returns a plain white texture.
    static Texture& GetWhite();
    /// Returns a white band whose upper and lower edges are smooth, for lines.
    static Texture& GetBand();
    /// Returns a round white spot that fades out towards its edge.
    static Texture& GetSpot();
    /// Returns what stands in for a picture that is missing.
    static Texture& GetMissing();

private:
    Int2 size = Int2(0);
    mutable Rect visibleRect;
    mutable std::function<Picture()> makePicture; ///< Is kept until the picture is made.
    mutable Picture picture;                      ///< Is kept until it lies on a page.

    friend class Font;
    friend class Sprite;
    Texture(Int2 size, const Rect& place);
    void NeedPicture() const;
    void MoveToPage() const;
};

} // namespace Zorvan
