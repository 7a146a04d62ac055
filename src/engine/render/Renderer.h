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

/// The base of all components that draw something in the scene.
class Renderer : public Component {
    ZORVAN_CLASS(Renderer, Component)
public:
    /// Within a sorting layer, renderers with a higher order are painted over the others.
    int sortingOrder = 0;
    /// If not null, the renderer is visible only inside this mask.
    Ptr<Mask> mask;

    ~Renderer() override;

    /// Returns this renderer's own copy of its material. Changes of the copy do not affect other renderers. The first
    /// call creates the copy.
    Material& GetMaterial();
    /// Returns the material that was set, which other renderers may use, too. Null means the default material.
    Ptr<Material> GetSharedMaterial() const { return material; }
    /// Sets the material and discards the renderer's own copy of the previous one.
    void SetMaterial(Ptr<Material> value);
    /// Returns the material with which the renderer is drawn: its own copy if it has one, or else the shared one. Null
    /// means the default material.
    const Material* GetMaterialInUse() const { return ownMaterial ? ownMaterial.get() : material.Get(); }

    /// Returns the name of the sorting layer, which is one of SortingLayers::Names.
    std::string GetSortingLayer() const { return std::string(SortingLayers::Names[sortingLayer]); }
    void SetSortingLayer(std::string name);

    /// Draws the renderer in world coordinates. The caller has set the painter's material and mask.
    virtual void Paint(Painter& painter) = 0;
    /// Returns a rectangle around everything that the renderer draws, in world coordinates, or Nowhere if it draws
    /// nothing. Paint is called only if a camera sees this rectangle.
    virtual Rect GetBounds() const = 0;
    static constexpr Rect Nowhere{std::numeric_limits<float>::infinity(), 0, 0, 0};
    // A subclass that overrides these functions must also call Renderer::OnEnable and Renderer::OnDisable.
    void OnEnable() override;
    void OnDisable() override;

protected:
    /// Transforms a rectangle by a matrix and returns an axis-aligned rectangle around the result.
    static Rect BoundsOf(const Mat4& matrix, const Rect& place);

private:
    friend class RenderQueue;
    Ptr<Material> material;
    std::unique_ptr<Material> ownMaterial;
    int sortingLayer = SortingLayers::Default;
    /// The index in the list of RenderQueue, or -1 if the renderer is not in it.
    std::int32_t place = -1;
};

} // namespace Zorvan
