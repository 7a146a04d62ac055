#pragma once

#include "engine/render/Quads.h"
#include "engine/ui/UiRect.h"

namespace Zorvan {

class Material;
class Painter;
class Texture;

/// Everything of the user interface that can be seen. Elements are drawn in the order of their nodes, depth first, and
/// those of one node in component order, each over the one before.
class Graphic : public Component {
    ZORVAN_CLASS(Graphic, Component)
public:
    Color color;
    /// A color with which everything is multiplied, beside the graphic's own. Controls show their state with it.
    Color tint;
    /// Lets the graphic catch fingers. Otherwise they reach through it.
    bool isPointerTarget = true;

    Graphic();

    UiRect& GetUiRect() const { return *rect; }

    Material* GetMaterial() const;
    void SetMaterial(Material* value);

    /// Draws it where its node stands, with what the groups around it have left of its opacity.
    virtual void Paint(Painter& painter, float alpha) = 0;

protected:
    /// Draws a mesh multiplied with the tint. Without a texture it is plain white.
    void PaintMesh(Painter& painter, const Quads& mesh, const Texture* texture, float alpha) const;

private:
    Ptr<UiRect> rect;
    Ptr<Material> material;
};

} // namespace Zorvan
