/*
 * Holds what renderers share: their entry in RenderQueue, their material and their sorting layer.
 * Enabling adds a renderer to the queue; disabling or destroying removes it, and a second removal
 * does nothing. The material is shared until GetMaterial makes a private copy, which is then used
 * for painting until SetMaterial discards it.
 */
#include "engine/render/Renderer.h"

#include "engine/core/Describe.h"
#include "engine/core/Log.h"
#include "engine/render/RenderQueue.h"

namespace Zorvan {

ZORVAN_DESCRIBE(Renderer) {
    type.Property("material", &Renderer::GetSharedMaterial, &Renderer::SetMaterial);
    type.Property("sortingLayer", &Renderer::GetSortingLayer, &Renderer::SetSortingLayer);
    ZORVAN_OPTIONAL(sortingOrder, mask);
}

Renderer::~Renderer() { RenderQueue::Remove(*this); }

void Renderer::OnEnable() { RenderQueue::Add(*this); }
void Renderer::OnDisable() { RenderQueue::Remove(*this); }

Material& Renderer::GetMaterial() {
    if (!ownMaterial) ownMaterial = material ? material->Copy() : std::make_unique<Material>();
    return *ownMaterial;
}

void Renderer::SetMaterial(Ptr<Material> value) {
    material = value;
    // References that GetMaterial returned before are invalid from here on.
    ownMaterial.reset();
}

void Renderer::SetSortingLayer(std::string name) {
    const int found = SortingLayers::Find(name);
    // An unknown name leaves the layer as it was.
    if (found >= 0) {
        sortingLayer = found;
        return;
    }
    std::string names;
    for (std::string_view known : SortingLayers::Names) names += (names.empty() ? "" : ", ") + std::string(known);
    Log::Error(GetNode().GetPath(), ": there is no sorting layer \"", name, "\"; there are: ", names);
}

Rect Renderer::BoundsOf(const Mat4& matrix, const Rect& place) {
    const Vec2 right = Vec2(matrix[0]) * (place.width / 2), up = Vec2(matrix[1]) * (place.height / 2);
    const Vec2 center = place.GetCenter();
    const Vec2 middle = Vec2(matrix[3]) + Vec2(matrix[0]) * center.x + Vec2(matrix[1]) * center.y;
    // Absolute values make this work for turned and mirrored matrices. A rectangle of 4 by 2,
    // turned by 90 degrees, has a reach of (1, 2) and so becomes 2 wide and 4 high.
    const Vec2 reach = glm::abs(right) + glm::abs(up);
    return {middle.x - reach.x, middle.y - reach.y, 2 * reach.x, 2 * reach.y};
}

} // namespace Zorvan
