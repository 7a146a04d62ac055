/*
 * Takes over the camera for a close-up. Play records where the camera is heading, stops its own
 * motion and starts ZoomTo towards the target; Stop starts ZoomTo again, back to the recorded
 * point. ZoomTo raises the matching event through Report, and the camera gets its normal control
 * back only at the end of the way back or through Abort. Init has to run first, since it finds the
 * camera and fills in a missing curve.
 */
#include "earlier/effects/CameraLookEffectPlayer.h"

#include "engine/core/Describe.h"
#include "engine/scene/Time.h"
#include "framework/actors/GameMode.h"
#include "framework/movement/CameraMovement.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(CameraLookEffectPlayer, target, duration, onLookIn, onLookOut, _zoom, _lookInLastTime, _zoomCurve);

void CameraLookEffectPlayer::Init() {
    const GameMode* mode = GameMode::GetInstance();
    cameraMovement = mode ? mode->GetMainCamera() : nullptr;
    if (!_zoomCurve.IsValid()) _zoomCurve.InitDefaultCurve();
}

void CameraLookEffectPlayer::Play(Vec3, const Quat&) {
    Move move{(target ? *target : GetNode()).GetPosition(), 0, _zoom, false};
    if (cameraMovement) {
        originPoint = cameraMovement->GetNextPosition();
        cameraMovement->SetSpeed(0);
        cameraMovement->SetFreeMode(true);
        move.zoomFrom = cameraMovement->GetCameraDefaultZoom();
    }
    zoomTask.Start(ZoomTo(move));
}

void CameraLookEffectPlayer::Stop() {
    zoomTask.Start(ZoomTo({originPoint, _zoom, cameraMovement ? cameraMovement->GetCameraDefaultZoom() : 0, true}));
}

void CameraLookEffectPlayer::Abort() {
    zoomTask.Stop();
    ReleaseCamera();
}

/// Moves and zooms the camera. Without a camera only the time passes, so that the events are still raised.
Routine CameraLookEffectPlayer::ZoomTo(Move move) {
    const Vec3 start = cameraMovement ? cameraMovement->GetNode().GetPosition() : move.goal;
    // With a duration of 1 and _lookInLastTime of 0.2, onLookIn is raised in the first frame after
    // 0.8, and the camera keeps moving afterwards. The way back reports only once the full
    // duration has passed.
    const float reportTime = duration - (move.isBack ? 0 : _lookInLastTime);
    bool isReported = false;
    for (float time = 0; time < duration; co_await NextFrame()) {
        if (cameraMovement) {
            const float progress = std::clamp(_zoomCurve.GetValue(time / duration), 0.0f, 1.0f);
            cameraMovement->MovePosition2D(Vec2(start + (move.goal - start) * progress));
            if (move.zoomFrom > 0 && move.zoomTo > 0)
                cameraMovement->SetZoom(std::lerp(move.zoomFrom, move.zoomTo, progress));
        }
        time += GetSpeed() * Time::GetUnscaledDelta();
        if (time > reportTime && !std::exchange(isReported, true)) Report(move);
    }
    // Needed when the loop never runs because the duration is 0, and when the time lands exactly
    // on reportTime as the loop ends.
    if (!isReported) Report(move);
}

void CameraLookEffectPlayer::Report(const Move& move) {
    if (move.isBack) {
        onLookOut.Invoke();
        ReleaseCamera();
    } else {
        onLookIn.Invoke();
    }
}

void CameraLookEffectPlayer::ReleaseCamera() {
    if (!cameraMovement) return;
    // The move ends a little before its goal, so the zoom is reset here.
    if (_zoom > 0) cameraMovement->ResetZoom();
    cameraMovement->ResetSpeed();
    cameraMovement->SetFreeMode(false);
}

} // namespace Zorvan::Game::Earlier
