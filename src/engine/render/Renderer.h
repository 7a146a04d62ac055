#pragma once

#include <limits>
#include <memory>
#include <string>

#include "engine/render/Mask.h"
#include "engine/render/Material.h"
#include "engine/render/SortingLayers.h"
#include "engine/scene/Component.h"

namespace Zorvan {

class Painter;

/// The base of everything in the scene that can be seen. Each frame what lies before a camera is put in order and
/// painted.
class Renderer : public Component {
    ZORVAN_CLASS(Renderer, Component)
public:
    /// Within a sorting layer, renderers with a higher order are painted over the others.
    int sortingOrder = 0;
    /// The window outside of which the renderer is not seen, or null.
    Ptr<Mask> mask;

    ~Renderer() override;

    /// Returns a copy of the material that belongs to this renderer alone. It is made when it is first asked for, and
    /// what is changed on it changes nothing else.
    Material& GetMaterial();
    /// Returns the material that the renderer shares with others while it has no copy, or null for the usual one of its
    /// kind.
    Ptr<Material> GetSharedMaterial() const { return material; }
    /// Sets a shared material and gives up the copy.
    void SetMaterial(Ptr<Material> value);
    /// Returns the material with which the renderer is drawn, or null for the usual one of its kind.
    const Material* GetMaterialInUse() const { return ownMaterial ? ownMaterial.get() : material.Get(); }

    /// Returns one of SortingLayers::Names.
    std::string GetSortingLayer() const { return std::string(SortingLayers::Names[sortingLayer]); }
    void SetSortingLayer(std::string name);

    /// Paints it in units of the world. Material and mask are set already.
    virtual void Paint(Painter& painter) = 0;
    /// Returns the part of the world that the renderer may cover, or Nowhere if there is nothing to see. What no camera
    /// sees is not painted.
    virtual Rect GetBounds() const = 0;
    static constexpr Rect Nowhere{std::numeric_limits<float>::infinity(), 0, 0, 0};
    // A subclass that overrides these calls them too.
    void OnEnable() override;
    void OnDisable() override;

protected:
    /// Returns the part of the world that a rectangle covers which the matrix puts there.
    static Rect BoundsOf(const Mat4& matrix, const Rect& place);

private:
    friend class RenderQueue;
    Ptr<Material> material;
    std::unique_ptr<Material> ownMaterial;
    int sortingLayer = SortingLayers::Default;
    /// The place in the list of the render queue, or -1.
    std::int32_t place = -1;
};

} // namespace Zorvan
