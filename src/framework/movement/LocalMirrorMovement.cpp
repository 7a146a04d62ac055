/*
 * Copies the local position of mirrorSource with x negated: (2, 1, 0) becomes (-2, 1, 0).
 */
#include "framework/movement/LocalMirrorMovement.h"

#include "engine/core/Describe.h"

namespace Zorvan::Runtime {

ZORVAN_FIELDS(LocalMirrorMovement, mirrorSource);

void LocalMirrorMovement::Mirror() { GetNode().SetLocalPosition(mirrorSource->GetLocalPosition() * Vec3(-1, 1, 1)); }

} // namespace Zorvan::Runtime
