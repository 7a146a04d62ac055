/*
 * Limits the inherited camera movement to one layer through a mask with a single bit.
 */
#include "game/ground/FollowCamera.h"

#include "engine/core/Describe.h"

namespace Zorvan::Game {

ZORVAN_REGISTER(FollowCamera);

void FollowCamera::OnCreate() {
    CameraMovement::OnCreate();
    SetLayerMask(1 << Layers::CameraBounds);
}

} // namespace Zorvan::Game
