/*
 * Holds and releases the camera of the current player controller by setting its speed and its free
 * mode together. The camera is looked up anew in each call and holds are not counted, so one
 * release ends any number of holds.
 */
#include "game/shell/FollowCamera.h"

#include "framework/movement/CameraMovement.h"
#include "game/player/CommonPlayerController.h"

namespace Zorvan::Game {

namespace {

CameraMovement* FindFollowCamera() {
    const CommonPlayerControllerBranch* controller = CommonPlayerControllerBranch::Get();
    return controller ? controller->GetCameraMovement() : nullptr;
}

} // namespace

CameraMovement* HoldFollowCamera() {
    CameraMovement* camera = FindFollowCamera();
    if (!camera) return nullptr;
    camera->SetSpeed(0);
    camera->SetFreeMode(true);
    return camera;
}

void ReleaseFollowCamera() {
    CameraMovement* camera = FindFollowCamera();
    if (!camera) return;
    camera->ResetSpeed();
    camera->SetFreeMode(false);
}

} // namespace Zorvan::Game
