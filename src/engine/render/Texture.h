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
    /// The function is called when the pixels are first needed, which for most pictures of a run is never. What it
    /// throws is logged, and the texture stays plain.
    Texture(Int2 size, std::function<Picture()> makePicture);
    ~Texture() override;

    /// In pixels.
    Int2 GetPixelSize() const { return size; }

    /// The smallest rectangle around all pixels that can be seen, in pixels from the lower left corner; all of the
    /// picture when there are none.
    const Rect& GetVisibleRect() const;

    /// Plain white; a band whose upper and lower edges are smooth, for lines; a round spot that fades out towards its
    /// edge; and what stands in for a picture that is missing.
    static Texture& GetWhite();
    static Texture& GetBand();
    static Texture& GetSpot();
    static Texture& GetMissing();

private:
    Int2 size = Int2(0);
    mutable Rect visibleRect;
    /// The one until the picture is made, the other until it lies on a page.
    mutable std::function<Picture()> makePicture;
    mutable Picture picture;

    friend class Font;
    friend class Sprite;
    Texture(Int2 size, const Rect& place);
    void NeedPicture() const;
    void MoveToPage() const;
};

} // namespace Zorvan
