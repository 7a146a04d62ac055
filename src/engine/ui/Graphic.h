#pragma once

#include "engine/render/Quads.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

class Material;
class Painter;
class Texture;

/// The base of all visible elements of the user interface. Elements are drawn depth first through the node tree, and on
/// one node in component order. Later elements cover earlier ones.
class Graphic : public Component {
    ZORVAN_CLASS(Graphic, Component)
public:
    Color color;
    /// A second color by which the graphic is multiplied. Controls use it to show their state.
    Color tint;
    /// If false, clicks pass through the graphic.
    bool isPointerTarget = true;

    Graphic();

    UiRect& GetUiRect() const { return *rect; }

    Material* GetMaterial() const;
    void SetMaterial(Material* value);

    /// Draws the graphic at the position of its node. `alpha` is the opacity that the canvas groups set.
    virtual void Paint(Painter& painter, float alpha) = 0;

protected:
    /// Draws a mesh. The colors of its vertices are multiplied by `tint`, and their opacity by `alpha`. The texture may
    /// be null.
    void PaintMesh(Painter& painter, const Quads& mesh, const Texture* texture, float alpha) const;

private:
    Ptr<UiRect> rect;
    Ptr<Material> material;
};

} // namespace Zorvan
