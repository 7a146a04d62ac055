#pragma once

#include "engine/scene/PictureShower.h"
#include "engine/ui/Graphic.h"

namespace Zorvan {

class Sprite;

/// The way in which an image, such as a gauge or a cooldown, shows only a part of its picture.
enum class FillMethod { None, Horizontal, Vertical, Radial };

/// Fills the rectangle of its node with a sprite, or with a plain color if the sprite is null. The borders of a sprite
/// keep their width when the sprite is stretched, so that one small picture can frame panels of any size.
class Image final : public Graphic, public PictureShower {
    ZORVAN_CLASS(Image, Graphic)
public:
    /// The share of the picture that is shown, from 0 to 1. Ignored if the fill method is None.
    float fillAmount = 1;
    /// If true, the picture keeps its aspect ratio and gets as large as fits into the rectangle.
    bool keepsAspect = false;
    /// If true, the transparent border of the picture is cut off, so that a small object in a large picture fills the
    /// rectangle.
    bool trims = false;

    Sprite* GetSprite() const;
    void SetSprite(Sprite* value);
    /// Sets a sprite that is shown instead of the normal one, for example while a button is pressed. Pass null to show
    /// the normal sprite again.
    void SetCover(Sprite* value);

    FillMethod GetFillMethod() const { return fillMethod; }

    void Paint(Painter& painter, float alpha) override;
    /// Adds the visible part of the image to a mesh, in local coordinates of the node.
    void BuildMesh(Quads& mesh) const;

private:
    Ptr<Sprite> sprite, cover;
    FillMethod fillMethod = FillMethod::None;
    /// If false, the image is filled from the left, from the bottom, or clockwise from the top. If true, it is filled
    /// in the opposite direction.
    bool isFillReversed = false;

    const Sprite* GetShown() const;
    /// Returns the part of the texture that is drawn, in pixels.
    Rect FindPart(const Sprite& shown) const;
    Rect FindTextureRect(const Sprite& shown) const;
    Rect FindPlace() const;
    void AddWedge(Quads& mesh, const Rect& place, const Rect& texture) const;
};

} // namespace Zorvan
