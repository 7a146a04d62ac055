/*
 * Stores the local z of the node once at start and applies it again in each frame, overwriting
 * changes made in between.
 */
#include "framework/effects/DepthOffsetConstraint.h"

#include "engine/core/Describe.h"
#include "framework/basics/TransformExtention.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(DepthOffsetConstraint);

void DepthOffsetConstraint::OnStart() { depthOffset = GetNode().GetLocalPosition().z; }
void DepthOffsetConstraint::OnFrame() { TransformExtention::SetPositionZ(GetNode(), depthOffset); }

} // namespace Zorvan::Runtime
