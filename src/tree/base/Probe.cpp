/*
 * Builds a probe from a leaf and links it to the caller's probe.
 */
#include "tree/base/Probe.h"

#include "tree/base/Chunk.h"

namespace Zorvan::Game {

Branch* FProbe::GetBranch() const { return Cast<Branch>(thisObject.Get()); }

FProbeContext::FProbeContext(Leaf* leaf) {
    if (leaf) SetObject(leaf->GetObject());
    SetContent(leaf);
}

void FProbeContext::SetParent(FProbe* value) {
    // A null value skips this walk, so it clears the parent.
    for (FProbe* above = value; above; above = above->GetParent())
        if (above == this) return;
    parentProbe = value;
}

} // namespace Zorvan::Game
