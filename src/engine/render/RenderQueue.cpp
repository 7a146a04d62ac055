/*
 * Keeps the list of enabled renderers and paints those that overlap an area. Each renderer stores
 * its own index in the list, so that Add and Remove need no search. Paint collects the visible
 * renderers, packs their sorting criteria into two integers each, sorts them and hands them to
 * PaintOne one by one.
 */
#include "engine/render/RenderQueue.h"

#include <algorithm>
#include <bit>

#include "engine/core/Assert.h"
#include "engine/render/Painter.h"
#include "engine/render/Renderer.h"
#include "engine/scene/FrameLoop.h"

namespace Zorvan {

std::vector<Renderer*>& RenderQueue::All() {
    // Never freed, because renderers may still be destroyed at the end of the program.
    static auto* renderers = new std::vector<Renderer*>;
    return *renderers;
}

void RenderQueue::Add(Renderer& renderer) {
    if (renderer.place >= 0) return;
    renderer.place = static_cast<std::int32_t>(All().size());
    All().push_back(&renderer);
}

// Moves the last renderer into the gap, which changes the order of the list. This does no harm,
// because Paint sorts by its own key.
void RenderQueue::Remove(Renderer& renderer) {
    if (renderer.place < 0) return;
    ZORVAN_ASSERT(All().at(static_cast<std::size_t>(renderer.place)) == &renderer);
    Renderer* last = All().back();
    last->place = renderer.place;
    All()[static_cast<std::size_t>(renderer.place)] = last;
    All().pop_back();
    // Must come last: if the renderer is itself the last one, the lines above have just written
    // its old index again.
    renderer.place = -1;
}

namespace {

/// Converts a float to an integer. The integers have the same order as the floats.
std::uint32_t ToOrder(float value) {
    const auto bits = std::bit_cast<std::uint32_t>(value + 0.0f); // turns -0 into 0
    // Negative floats grow in magnitude with their bits, so all bits are flipped; the others only
    // get the highest bit. -1 becomes 0x407FFFFF and 1 becomes 0xBF800000.
    return bits & 0x80000000u ? ~bits : bits | 0x80000000u;
}

// Rectangles that only share an edge do not touch. Renderer::Nowhere begins at infinity and so
// fails the first or second comparison.
bool Touches(const Rect& a, const Rect& b) {
    return a.x < b.GetRight() && b.x < a.GetRight() && a.y < b.GetTop() && b.y < a.GetTop();
}

} // namespace

int RenderQueue::Paint(Painter& painter, const Rect& area) {
    static std::vector<Entry> visible;
    visible.clear();
    for (Renderer* renderer : All()) {
        if (!Touches(renderer->GetBounds(), area)) continue;
        const Vec3 position = renderer->GetNode().GetPosition();
        const auto layer = static_cast<std::uint64_t>(renderer->sortingLayer);
        const auto order = static_cast<std::uint64_t>(std::clamp(renderer->sortingOrder, -32768, 32767) + 32768);
        // From the highest bits down: layer, order in 16 bits, depth in 32 bits. The order is
        // shifted to stay positive: -1 becomes 32767 and 0 becomes 32768. Depth and height are
        // inverted, so that higher values are painted first.
        visible.push_back({layer << 48 | order << 32 | ~ToOrder(position.z),
                           static_cast<std::uint64_t>(~ToOrder(position.y)) << 32 | ObjectSlot::Of(renderer).serial,
                           renderer});
    }
    std::sort(visible.begin(), visible.end(), [](const Entry& a, const Entry& b) {
        return a.layerAndDepth != b.layerAndDepth ? a.layerAndDepth < b.layerAndDepth : a.footAndAge < b.footAndAge;
    });
    for (const Entry& entry : visible) PaintOne(*entry.renderer, painter);
    return static_cast<int>(visible.size());
}

void RenderQueue::PaintOne(Renderer& renderer, Painter& painter) {
    painter.SetMaterial(renderer.GetMaterialInUse());
    const Mask* mask = renderer.mask;
    // A mask whose node is inactive is ignored, so the renderer is then painted without one.
    painter.SetMask(mask && mask->GetNode().IsActiveInHierarchy() ? mask : nullptr);
    painter.SetLit(renderer.sortingLayer <= SortingLayers::LastLit);
    FrameLoop::Guard(renderer, "Paint", [&] { renderer.Paint(painter); });
}

} // namespace Zorvan
