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
    Sprite* GetSprite() const;
    void SetSprite(Sprite* value);
    /// Shown in place of the sprite while it is set, such as a button's look while it is pressed.
    void SetCover(Sprite* value);

    /// Shows the picture as large as it fits, without stretching it.
    bool KeepsAspect() const { return keepsAspect; }
    void SetKeepsAspect(bool value) { keepsAspect = value; }

    /// Leaves out the empty border around the picture, so that a small thing on a large sheet fills its slot.
    bool Trims() const { return trims; }
    void SetTrims(bool value) { trims = value; }

    FillMethod GetFillMethod() const { return fillMethod; }
    /// From 0, nothing, to 1, the whole picture.
    void SetFillAmount(float value) { fillAmount = value; }
    /// Filling begins at the left or at the bottom, or goes clockwise from above; reversed it is the other way round.

    /// Makes the rectangle as large as the picture.
    void SetNativeSize();

    void Paint(Painter& painter, float alpha) override;
    /// What it draws now, as its node sees it.
    void BuildMesh(Quads& mesh) const;

private:
    Ptr<Sprite> sprite, cover;
    FillMethod fillMethod = FillMethod::None;
    float fillAmount = 1;
    bool isFillReversed = false;
    bool keepsAspect = false, trims = false;

    const Sprite* GetShown() const;
    /// The pixels of its texture that are drawn.
    Rect FindPart(const Sprite& shown) const;
    Rect FindTextureRect(const Sprite& shown) const;
    Rect FindPlace() const;
    void AddWedge(Quads& mesh, const Rect& place, const Rect& texture) const;
};

} // namespace Zorvan
