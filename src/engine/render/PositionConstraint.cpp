/*
 * Moves a node to the weighted mean position of its sources, plus an offset, in each late frame.
 */
#include "engine/render/PositionConstraint.h"

#include "engine/core/Describe.h"

namespace Zorvan {

ZORVAN_DESCRIBE(PositionConstraint) {
    ZORVAN_OPTIONAL(sources, offset);
    type.Field("active", &PositionConstraint::isActive);
}

ZORVAN_RECORD(PositionConstraint::Source, node, weight);

void PositionConstraint::SetSource(int index, Source source) {
    if (index < 0) return;
    // Fills the gap with sources without a node, which OnLateFrame skips.
    if (index >= GetSourceCount()) sources.resize(static_cast<std::size_t>(index) + 1);
    sources[static_cast<std::size_t>(index)] = std::move(source);
}

void PositionConstraint::RemoveSource(int index) {
    if (index >= 0 && index < GetSourceCount()) sources.erase(sources.begin() + index);
}

void PositionConstraint::OnLateFrame() {
    Vec3 sum(0);
    float weight = 0;
    for (const Source& source : sources) {
        if (!source.node) continue;
        sum += source.node->GetPosition() * source.weight;
        weight += source.weight;
    }
    // A total weight of 0 leaves the node where it is and avoids a division by zero. Sources at x
    // 0 and 10 with weights 1 and 3 give 30 / 4 = 7.5.
    if (isActive && weight > 0) GetNode().SetPosition(sum / weight + offset);
}

} // namespace Zorvan
