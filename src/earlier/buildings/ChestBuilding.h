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

/// Changes the look of a chest in all stages that use a certain room table. If a sprite is null, the chest keeps its
/// usual one.
struct RoomTableSpriteOverride {
    Ptr<StageRoomTable> roomTable;
    Ptr<Sprite> sprite;
    Color color{1, 1, 1, 1};
    Ptr<Sprite> tableSprite;
    Color tableColor{1, 1, 1, 1};

    static void Describe(RecordBuilder<RoomTableSpriteOverride>& record);
};

/// A chest in a room. When the hero selects the chest, the camera moves close and the player can choose one of its
/// items. After that, the camera returns and the room continues.
class ChestBuilding : public PickupBuilding {
    ZORVAN_CLASS(ChestBuilding, PickupBuilding)
public:
    /// The numbers with which the chest's clips report that they have ended.
    static constexpr int notifyAppearEnd = 0, notifyDisappearEnd = 1;
    /// Seconds from paying for a chest in a shop until its items are offered.
    static constexpr float activeDuration = 1;

    Ptr<Pickup> pickup;

    /// Returns whether the camera is at a chest, or on its way to or from one.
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
    /// If two entries have the same room table, the first one is used.
    std::vector<RoomTableSpriteOverride> _roomSpriteOverride;
    Ptr<EffectHandler> _activeEffect, _deactiveEffect;
    Ptr<SoundPlayer> _activeSoundPlayer;
    Ptr<AudioClip> _openSound, _disappearSound;
    Ptr<CameraLookEffectPlayer> _cameraLook;
    Ptr<Animator> _effectAnimator, _activeAnimator;
    Ptr<AnimationNotifyOld> _effectNotify;
    Ptr<Node> _modelLayout;        ///< Effects are played only while this node is active.
    Ptr<Node> _titleBar;           ///< Shows the name of the pickup in the chest.
    float _titleBarZoomOffset = 0; ///< How far the title is above the center of the camera's view during a close-up.
    float _appearSpeed = 1, _disappearSpeed = 1;

    bool clearing = false;
    bool needActive = false; ///< True if the hero came while the chest was still appearing.
    bool isInCloseUp = false;
    Vec3 titleBarStartPosition = Vec3(0);
    CoroutineTask titleBarMoveTask{*this};

    bool IsModelShown() const;
    void MoveTitle(Vec3 goal, float seconds);
};

} // namespace Zorvan::Game::Earlier
