#pragma once

#include "earlier/Forward.h"
#include "earlier/effects/EffectPlayer.h"
#include "framework/animation/Timeline.h"
#include "framework/texts/CultureText.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class Sprite;
}
namespace Zorvan::Runtime {
class CameraMovement;
}

namespace Zorvan::Game::Earlier {

/// Pans the camera from its own node into a room that is entered, and lets the hero arrive on the way. Its times are
/// seconds of real time since the pan began, and must lie below its duration.
class RoomEnterEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(RoomEnterEffectPlayer, EffectPlayer)
public:
    Ptr<Sprite> titleSprite; ///< The banner of the place, or null.
    CultureText titleText;   ///< Is written over the banner.
    Ptr<Room> room;
    Ptr<CameraMovement> cameraMovement;
    Callback<> onFinish;

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<Node> _target;
    Timeline _moveCurve;
    float _duration = 0, _teleportTime = 0, _finishTime = 0;
    float _freeCameraTime = 0; ///< Seconds for which the camera rests after the pan.
    CoroutineTask moveTask{*this};

    Routine MoveTo(Vec3 target);
    void ReleaseCamera();
};

} // namespace Zorvan::Game::Earlier
