/*
 * Borrows the scene's camera while the player's character is in an area. OnStart finds the camera,
 * entering points it at _target in free mode, and leaving returns it to the character. OnLateFrame
 * blends the zoom by the camera's distance alone, whether or not anyone is inside. If no camera
 * was found, the handlers do nothing.
 */
#include "earlier/shell/CameraLookTrigger.h"

#include "earlier/characters/BodyCollider.h"
#include "earlier/heroes/Hero.h"
#include "earlier/player/Role.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "framework/actors/GameMode.h"
#include "framework/movement/CameraMovement.h"
#include "game/player/CommonPlayerController.h"
#include "game/roles/CommonRole.h"
#include "game/shell/GameConfig.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(CameraLookTrigger) {
    ZORVAN_REQUIRED(_target);
    ZORVAN_OPTIONAL(_zoomTarget, _lookSpeed, _zoom, _zoomRadius, onFinishMove);
}

void CameraLookTrigger::OnStart() {
    // In the live game, where no content uses this class, the player's controller has the camera.
    if (GameConfigAsset::IsRootFramework()) {
        if (const auto* player = CommonPlayerControllerBranch::Get()) movement = player->GetCameraMovement();
    } else if (const GameMode* mode = GameMode::GetInstance()) {
        movement = mode->GetMainCamera();
    }
    if (!movement) return;
    movement->finishMoveEvent.AddListener(this, &CameraLookTrigger::FinishMove);
    // Copies the described values into the working ones, which can change later without losing the
    // originals.
    ResetSpeed();
    ResetZoomRadius();
}

Node* CameraLookTrigger::FindVisitor(Collider& collider) {
    // Finds a hero or a lord of the live game. No content of the live game uses this class at present.
    if (auto* role = collider.GetNode().GetAbove<CommonRoleBranch>(); role && role->GetInput()) return &role->GetNode();
    const auto* body = collider.Get<BodyCollider>();
    Character* owner = body ? body->owner.Get() : nullptr;
    // Other characters are ignored, and a collider without a BodyCollider gives null.
    return Cast<Role>(owner) || Cast<Hero>(owner) ? &owner->GetNode() : nullptr;
}

void CameraLookTrigger::FinishMove() {
    // The camera may have another target by now, such as the character after OnTriggerExit.
    // Arriving there doesn't count.
    if (movement->target == _target) onFinishMove.Invoke();
}

void CameraLookTrigger::OnTriggerEnter(Collider& other) {
    if (!movement || !FindVisitor(other)) return;
    movement->target = _target;
    // A speed of 0.01 or less counts as not set, and the camera keeps its present speed.
    if (lookSpeedValue > 0.01f) movement->SetSpeed(lookSpeedValue);
    movement->SetFreeMode(true);
    movement->ResetZoom();
}

void CameraLookTrigger::OnTriggerExit(Collider& other) {
    Node* visitor = FindVisitor(other);
    if (!movement || !visitor) return;
    // The camera goes to the character that leaves, not to whatever it followed before the entry.
    movement->target = visitor;
    movement->ResetSpeed();
    movement->SetFreeMode(false);
}

void CameraLookTrigger::OnLateFrame() {
    // GetCameraDefaultZoom returns 0 until the camera has rendered its first picture.
    if (!movement || !_zoomTarget || zoomRadius <= 0.01f || movement->GetCameraDefaultZoom() <= 0.01f) return;
    // Only x and y count. The result is a fraction of the radius: 2 units away with a radius of 8
    // gives 0.25.
    const float distance = Length(Vec2(_zoomTarget->GetPosition() - movement->GetNode().GetPosition())) / zoomRadius;
    // The zoom is _zoom at the point itself and the default at the edge. With a _zoom of 4 and a
    // default of 6, a distance of 0.25 gives 4.5. The limit lies just above 1, so a camera
    // slightly past the edge still gets the full default zoom. Farther away, the zoom is left
    // alone.
    if (distance < 1.01f) movement->SetZoom(Lerp(_zoom, movement->GetCameraDefaultZoom(), Clamp01(distance)));
}

void CameraLookTrigger::SetLookSpeed(float value) {
    lookSpeedValue = value;
    if (movement) movement->SetSpeed(value);
}

void CameraLookTrigger::ResetZoom() {
    if (movement) movement->ResetZoom();
}

} // namespace Zorvan::Game::Earlier
