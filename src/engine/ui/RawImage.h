#pragma once

#include "engine/ui/Graphic.h"

namespace Zorvan {

/// Stretches a texture, or a part of a texture, over the rectangle of its node.
class RawImage final : public Graphic {
    ZORVAN_CLASS(RawImage, Graphic)
public:
    Texture* GetTexture() const;
    void SetTexture(Texture* value);

    void Paint(Painter& painter, float alpha) override;

private:
    Ptr<Texture> texture;
    /// The part of the texture that is shown. (0, 0) is the lower left corner and (1, 1) the upper right one. A larger
    /// part repeats the texture.
    Rect part = {0, 0, 1, 1};
};

} // namespace Zorvan
