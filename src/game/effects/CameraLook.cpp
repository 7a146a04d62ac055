/*
 * Moves the camera to a target and back again. Both Play and Stop end in Zoom, which takes the
 * camera out of its normal following and starts Travel as a routine. Travel moves and zooms the
 * camera frame by frame, runs the finish hook, and returns the camera to normal only on the way
 * out. The look count lets a newer look end an older one.
 */
#include "game/effects/CameraLook.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "game/roles/RoleSlot.h"

namespace Zorvan::Game {

ZORVAN_FIELDS(FCameraLookEffectData, curve, duration, stay, zoom, targetSlot, targetOffset, onFinish);
ZORVAN_DESCRIBE(CameraLookEffectSourceBranch) {
    ZORVAN_OPTIONAL(cameraLook);
    type.Main("cameraLook");
}
ZORVAN_FIELDS(FCameraLookProcedureSourceData, cameraLook);

namespace {

/// Places the camera at `inside`, and then moves it towards `camera.target` as far as the bounds of the room allow.
/// Returns the new position. `inside` must be within the bounds, because a camera outside of them cannot move.
Vec2 FindPlaceToFollowFrom(CameraMovement& camera, Vec2 inside) {
    const Vec2 way = Vec2(camera.target->GetPosition()) - inside;
    camera.MovePosition2D(inside);
    camera.MoveDelta(way, Length(way));
    return camera.GetPosition2D();
}

} // namespace

FCameraLookEffectData::FCameraLookEffectData() : onFinish(New<FFlipbookProcedureSourceData>()) {}

void CameraLookEffectLeaf::Construct() {
    CommonAffectorLeaf::Construct();
    zoomTask.emplace(*GetObject());
    if (!cameraLookData) return;
    cameraLookData->onFinish->LoadData();
    cameraLookData->onFinish->CreateAction(onFinish, this, nullptr);
}

void CameraLookEffectLeaf::Play(FCameraLookEffectData* data, FProbe* probe) {
    cameraLookData = data;
    Play(probe);
}

void CameraLookEffectLeaf::Play(CameraMovement* camera, FCameraLookEffectData* data, FProbe* probe) {
    cameraMovement = camera;
    Play(data, probe);
}

void CameraLookEffectLeaf::Play(FProbe* probe) {
    CommonAffectorLeaf::Play(probe);
    // A target that is already set has priority over the slot. Without any target, the camera
    // travels back out.
    if (!target && cameraLookData && cameraLookData->targetSlot)
        if (const auto* finder = GetBranch() ? Cast<IRoleSlotFinder>(GetBranch()->GetRootLeaf()) : nullptr)
            target = finder->GetSlotNode(cameraLookData->targetSlot);
    Zoom(target ? Way::In : Way::Out, probe);
}

void CameraLookEffectLeaf::Stop(FProbe* probe) {
    CommonAffectorLeaf::Stop(probe);
    target = nullptr;
    Zoom(Way::Out, probe);
}

void CameraLookEffectLeaf::Zoom(Way way, FProbe* probe) {
    // Without a camera there is no movement. The finish hook must still play, because other code waits for it.
    if (!cameraMovement || !cameraLookData) return ExecuteFinish(probe);
    // A camera in free mode is already on a look. Saving its position then would replace the real
    // origin with a point along the way.
    if (!cameraMovement->IsFreeMode()) originPoint = cameraMovement->GetNode().GetPosition();
    cameraMovement->SetSpeed(0);
    cameraMovement->SetFreeMode(true);
    zoomTask->Start(Travel(way, probe));
}

Routine CameraLookEffectLeaf::Travel(Way way, Ref<FProbe> probe) {
    const unsigned look = ++lookCount;
    const Ptr<CameraMovement> camera = cameraMovement;
    const Curve* curve = cameraLookData->curve.Get() ? cameraLookData->curve->GetItem(0) : nullptr;
    // With a duration of 2 and a stay of 0.5, the hook runs once more than 1.5 seconds have
    // passed, although the camera travels for the full 2.
    const float duration = cameraLookData->duration, finishTime = duration - cameraLookData->stay;
    const Vec2 start = camera->GetNode().GetPosition();
    Vec2 goal = way == Way::In ? target->GetPosition() + cameraLookData->targetOffset : originPoint;
    float zoomBegin = camera->GetCameraDefaultZoom(), zoomEnd = cameraLookData->zoom;
    if (way == Way::Out) std::swap(zoomBegin, zoomEnd);

    bool isFinished = false;
    for (float elapsed = 0;;) {
        // Testing this first avoids a division by zero for a duration of 0, and makes the last
        // step use a share of exactly 1.
        const bool isThere = elapsed >= duration;
        const float share = isThere ? 1 : elapsed / duration;
        const float progress = std::clamp(curve ? curve->Evaluate(share) : share, 0.0f, 1.0f);
        // The target can move during the way out, so the goal is found anew in each frame. The
        // next line overwrites the position that this search leaves behind.
        if (way == Way::Out && camera->target) goal = FindPlaceToFollowFrom(*camera, originPoint);
        camera->MovePosition2D(start + (goal - start) * progress);
        // If either zoom is 0 or less, the zoom stays as it is.
        if (zoomBegin > 0 && zoomEnd > 0) camera->SetZoom(zoomBegin + progress * (zoomEnd - zoomBegin));
        elapsed += Time::GetUnscaledDelta();
        // The exchange is reached only when the time has come, and its flag keeps the hook from
        // running twice.
        if ((isThere || elapsed > finishTime) && !std::exchange(isFinished, true)) ExecuteFinish(probe);
        // The hook may have started another look, which then owns the camera.
        if (look != lookCount) co_return;
        if (isThere) break;
        co_await NextFrame();
    }
    // After the way in, the camera stays in free mode and thus at the target until a way out
    // releases it.
    if (way == Way::In) co_return;
    camera->ResetSpeed();
    camera->SetFreeMode(false);
}

} // namespace Zorvan::Game
