#pragma once

#include <vector>

#include "earlier/buildings/PickupBuilding.h"
#include "framework/timers/CoroutineTask.h"

namespace Zorvan {
class Animator;
class AudioClip;
class Sprite;
class SpriteRenderer;
} // namespace Zorvan
namespace Zorvan::Runtime {
class AnimationNotifyOld;
}

namespace Zorvan::Game::Earlier {

class CameraLookEffectPlayer;
class SoundPlayer;
class StageRoomTable;

/// How a chest looks in the stages of one room table. A null sprite keeps the usual one.
struct RoomTableSpriteOverride {
    Ptr<StageRoomTable> roomTable;
    Ptr<Sprite> sprite;
    Color color{1, 1, 1, 1};
    Ptr<Sprite> tableSprite;
    Color tableColor{1, 1, 1, 1};

    static void Describe(RecordBuilder<RoomTableSpriteOverride>& record);
};

/// A chest. When it is selected the camera closes in and its offer opens; when something was taken and the camera is
/// back, the room moves on.
class ChestBuilding : public PickupBuilding {
    ZORVAN_CLASS(ChestBuilding, PickupBuilding)
public:
    /// The codes with which its clips report their ends.
    static constexpr int notifyAppearEnd = 0, notifyDisappearEnd = 1;
    static constexpr float activeDuration = 1; ///< Seconds.

    Ptr<Pickup> pickup;

    /// Returns whether the camera is at a chest of the scene, or on its way to or from one.
    static bool IsAnyInCloseUp();

    void OnCreate() override;
    void OnStart() override;
    void OnDisable() override;

    void Open(PickupTrigger& trigger) override;
    void Active() override;
    void Deactive() override;
    void Disappear() override;
    void EffectNotify(int value);

    void Look();
    void StopLook();
    void StopLookAndCancel();
    void StopLookAndClear();
    void LookIn();
    void LookOut();
    void CancelFinished();

private:
    Ptr<SpriteRenderer> _chestModel, _tableModel;
    std::vector<RoomTableSpriteOverride> _roomSpriteOverride; ///< Of two for one table the first holds.
    Ptr<EffectHandler> _activeEffect, _deactiveEffect;
    Ptr<SoundPlayer> _activeSoundPlayer;
    Ptr<AudioClip> _openSound, _disappearSound;
    Ptr<CameraLookEffectPlayer> _cameraLook;
    Ptr<Animator> _effectAnimator, _activeAnimator;
    Ptr<AnimationNotifyOld> _effectNotify;
    Ptr<Node> _modelLayout;        ///< Effects play only while it is active.
    Ptr<Node> _titleBar;           ///< Holds the text that names the pickup.
    float _titleBarZoomOffset = 0; ///< How far the title stands above the middle of the close-up.
    float _appearSpeed = 1, _disappearSpeed = 1;

    bool clearing = false;
    bool needActive = false; ///< The hero came while the chest was still appearing.
    bool isInCloseUp = false;
    Vec3 titleBarStartPosition = Vec3(0);
    CoroutineTask titleBarMoveTask{*this};

    bool IsModelShown() const;
    void MoveTitle(Vec3 goal, float seconds);
};

} // namespace Zorvan::Game::Earlier
