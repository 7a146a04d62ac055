#pragma once

namespace Zorvan::Runtime {
class CameraMovement;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

/// Stops the camera from following the hero. Returns the camera, or null if there is none.
Runtime::CameraMovement* HoldFollowCamera();
/// Makes the camera follow the hero again after HoldFollowCamera.
void ReleaseFollowCamera();

} // namespace Zorvan::Game
