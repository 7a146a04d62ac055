#pragma once

#include "earlier/effects/EffectPlayer.h"
#include "framework/animation/Timeline.h"
#include "framework/basics/TypeEvent.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game::Earlier {

/// Moves the camera to a target for a close-up, and back again on Stop. It runs on real time, so it also works while
/// the game is paused.
class CameraLookEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(CameraLookEffectPlayer, EffectPlayer)
public:
    Ptr<Node> target;    ///< What the camera looks at. If null, the camera looks at this component's own node.
    float duration = 0;  ///< Seconds that the camera takes to reach the target. The way back takes the same time.
    VoidEvent onLookIn;  ///< Raised shortly before the camera reaches the target.
    VoidEvent onLookOut; ///< Raised when the camera is back at its old position.

    void Init() override;
    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;
    /// Ends the close-up and releases the camera at once. Raises no event.
    void Abort();

private:
    /// A movement of the camera to the close-up, or back from it.
    struct Move {
        Vec3 goal;
        float zoomFrom, zoomTo;
        bool isBack;
    };

    float _zoom = 0;           ///< Half the height of the view in the close-up, in units. 0 keeps the present zoom.
    float _lookInLastTime = 0; ///< onLookIn is raised this many seconds before the camera arrives.
    Timeline _zoomCurve;
    CoroutineTask zoomTask{*this};
    Ptr<CameraMovement> cameraMovement;
    Vec3 originPoint = Vec3(0);

    Routine ZoomTo(Move move);
    void Report(const Move& move);
    void ReleaseCamera();
};

} // namespace Zorvan::Game::Earlier
