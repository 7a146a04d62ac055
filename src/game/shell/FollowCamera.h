#pragma once

namespace Zorvan::Runtime {
class CameraMovement;
} // namespace Zorvan::Runtime

namespace Zorvan::Game {

/// Stops the camera from following the hero, and returns it. Returns null if there is none.
Runtime::CameraMovement* HoldFollowCamera();
/// Lets the camera follow the hero again.
void ReleaseFollowCamera();

} // namespace Zorvan::Game
