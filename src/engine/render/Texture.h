#pragma once

#include <functional>

#include "engine/render/Picture.h"
#include "engine/render/Sprite.h"

namespace Zorvan {

/// A picture that can be drawn. Texture coordinates go from (0, 0) at the lower left corner to (1, 1) at the upper
/// right one. Outside of this range, the picture repeats. PictureNotes describes how content refers to parts of a
/// texture.
class Texture final : public Sprite {
    ZORVAN_CLASS(Texture, Sprite)
public:
    explicit Texture(Picture picture);
    /// Creates a texture whose pixels are loaded later. `makePicture` is called when the pixels are needed for the
    /// first time. If `makePicture` throws, the error is logged and the texture is white.
    Texture(Int2 size, std::function<Picture()> makePicture);
    ~Texture() override;

    /// Returns the size in pixels.
    Int2 GetPixelSize() const { return size; }

    /// Returns the smallest rectangle around all visible pixels, in pixels from the lower left corner. If all pixels
    /// are transparent, returns the whole picture.
    const Rect& GetVisibleRect() const;

    /// Returns a plain white texture.
    static Texture& GetWhite();
    /// Returns a white band whose upper and lower edges are smooth, for lines.
    static Texture& GetBand();
    /// Returns a round white spot that fades out towards its edge.
    static Texture& GetSpot();
    /// Returns the texture that is shown instead of a missing picture.
    static Texture& GetMissing();

private:
    Int2 size = Int2(0);
    mutable Rect visibleRect;
    mutable std::function<Picture()> makePicture; ///< Null after it was called.
    mutable Picture picture;                      ///< Empty after it was copied to Pages.

    friend class Font;
    friend class Sprite;
    Texture(Int2 size, const Rect& place);
    void NeedPicture() const;
    void MoveToPage() const;
};

} // namespace Zorvan
