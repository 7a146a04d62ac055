#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/animation/Timeline.h"
#include "framework/basics/TypeEvent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game::Earlier {

/// Takes the camera to a target for a close-up, and on Stop back to where it was. It runs on real time, so it also
/// moves while the game is paused.
class CameraLookEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(CameraLookEffectPlayer, EffectPlayer)
public:
    Ptr<Node> target;
    float duration = 0;  ///< Seconds for each way.
    VoidEvent onLookIn;  ///< Is raised shortly before the camera arrives.
    VoidEvent onLookOut; ///< Is raised when the camera is back.

    void Init() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;
    /// Hands the camera back at once and raises no event.
    void Abort();

private:
    /// The camera's way to the close-up, or back from it.
    struct Move {
        Vec3 goal;
        float zoomFrom, zoomTo;
        bool isBack;
    };

    float _zoom = 0;           ///< Half the height of the close-up; 0 keeps the zoom.
    float _lookInLastTime = 0; ///< Seconds by which onLookIn comes before the arrival.
    Timeline _zoomCurve;
    CoroutineTask zoomTask{*this};
    Ptr<CameraMovement> cameraMovement;
    Vec3 originPoint = Vec3(0);

    Routine ZoomTo(Move move);
    void Report(const Move& move);
    void ReleaseCamera();
};

} // namespace Zorvan::Game::Earlier
