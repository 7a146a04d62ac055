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

/// Moves the camera from this node to a target when a room is entered. During the camera movement, the hero arrives
/// after _teleportTime seconds, and onFinish is called after _finishTime seconds. Both times must be shorter than
/// _duration.
class RoomEnterEffectPlayer : public EffectPlayer {
    ZORVAN_CLASS(RoomEnterEffectPlayer, EffectPlayer)
public:
    Ptr<Sprite> titleSprite; ///< The banner behind the room's name. If null, no name is shown.
    CultureText titleText;   ///< The room's name, shown on the banner.
    Ptr<Room> room;
    Ptr<CameraMovement> cameraMovement;
    Callback<> onFinish; ///< Called when the finish time is reached.

    using EffectPlayer::Play;
    void Play(Vec3 position, const Quat& rotation) override;
    void Stop() override;

private:
    Ptr<Node> _target;
    Timeline _moveCurve;
    float _duration = 0, _teleportTime = 0, _finishTime = 0;
    float _freeCameraTime = 0; ///< Seconds that the camera stays at the target after the pan.
    CoroutineTask moveTask{*this};

    Routine MoveTo(Vec3 target);
    void ReleaseCamera();
};

} // namespace Zorvan::Game::Earlier
