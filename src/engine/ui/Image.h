#pragma once

#include "engine/scene/PictureShower.h"
#include "engine/ui/Graphic.h"

namespace Zorvan {

class Sprite;

/// How a gauge or a cooldown shows a part of its picture.
enum class FillMethod { None, Horizontal, Vertical, Radial };

/// Shows a sprite in its rectangle, or the plain color when it has none. The borders of a sprite that has some keep
/// their size while its middle stretches, so that one small picture frames panels of any size.
class Image final : public Graphic, public PictureShower {
    ZORVAN_CLASS(Image, Graphic)
public:
    /// How much is shown, from 0, nothing, to 1, the whole picture.
    float fillAmount = 1;
    /// Shows the picture as large as it fits, without stretching it.
    bool keepsAspect = false;
    /// Leaves out the empty border around the picture, so that a small thing on a large sheet fills its slot.
    bool trims = false;

    Sprite* GetSprite() const;
    void SetSprite(Sprite* value);
    /// Sets what is shown in place of the sprite, such as a button's look while it is pressed. Pass null to show the
    /// sprite again.
    void SetCover(Sprite* value);

    FillMethod GetFillMethod() const { return fillMethod; }

    void Paint(Painter& painter, float alpha) override;
    /// Adds what the image shows now to a mesh, as its node sees it.
    void BuildMesh(Quads& mesh) const;

private:
    Ptr<Sprite> sprite, cover;
    FillMethod fillMethod = FillMethod::None;
    /// Filling begins at the left or at the bottom, or goes clockwise from above, unless this turns it round.
    bool isFillReversed = false;

    const Sprite* GetShown() const;
    /// Returns the pixels of the texture that are drawn.
    Rect FindPart(const Sprite& shown) const;
    Rect FindTextureRect(const Sprite& shown) const;
    Rect FindPlace() const;
    void AddWedge(Quads& mesh, const Rect& place, const Rect& texture) const;
};

} // namespace Zorvan
