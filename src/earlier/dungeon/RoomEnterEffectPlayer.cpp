/*
 * Plays the entrance of a room: a title banner, and a camera pan during which the hero arrives.
 * Play shows the banner and starts MoveTo, a coroutine that takes over the camera, moves it frame
 * by frame and gives it back at the end. Stop can cut this short at any point, so it frees the
 * camera and dismisses the banner itself. The banner needs titleSprite and the pan needs
 * cameraMovement; each works without the other.
 */
#include "earlier/dungeon/RoomEnterEffectPlayer.h"

#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Time.h"
#include "framework/movement/CameraMovement.h"
#include "game/screens/battle/DungeonTitleWidget.h"

namespace Zorvan::Game::Earlier {

ZORVAN_DESCRIBE(RoomEnterEffectPlayer) {
    ZORVAN_REQUIRED(_target);
    ZORVAN_OPTIONAL(titleSprite, titleText, _moveCurve, _duration, _teleportTime, _finishTime, _freeCameraTime);
}

namespace {

DungeonTitleWidget* FindDungeonTitle() {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    return mode ? mode->battleWindow->GetDungeonTitle() : nullptr;
}

} // namespace

void RoomEnterEffectPlayer::Play(Vec3, const Quat&) {
    if (DungeonTitleWidget* title = FindDungeonTitle(); title && titleSprite)
        title->Show(titleSprite, titleText.GetText());
    if (cameraMovement) moveTask.Start(MoveTo(_target->GetPosition()));
}

void RoomEnterEffectPlayer::Stop() {
    moveTask.Stop();
    ReleaseCamera();
    if (DungeonTitleWidget* title = FindDungeonTitle(); title && titleSprite) title->Dead();
}

Routine RoomEnterEffectPlayer::MoveTo(Vec3 target) {
    cameraMovement->SetSpeed(0);
    cameraMovement->SetFreeMode(true);
    cameraMovement->ResetZoom();

    const Vec3 start = GetNode().GetPosition();
    bool isTeleported = false, isFinished = false;
    for (float time = 0; time < _duration; co_await NextFrame()) {
        const float progress = std::clamp(_moveCurve.GetValue(time / _duration), 0.0f, 1.0f);
        cameraMovement->MovePosition2D(Vec2(start + (target - start) * progress));
        // Unscaled time keeps the pan going while the game's time scale is slowed; GetSpeed()
        // still applies.
        time += GetSpeed() * Time::GetUnscaledDelta();

        const BattleGameMode* mode = BattleGameMode::GetMain();
        // The flag is set before room, mode and hero are checked, so the teleport gets one chance,
        // in the first frame past _teleportTime.
        if (time > _teleportTime && !std::exchange(isTeleported, true) && room && mode && mode->hero)
            room->TeleportHero(0);
        if (time > _finishTime && !std::exchange(isFinished, true)) onFinish();
    }
    for (float time = 0; time < _freeCameraTime; co_await NextFrame()) time += GetSpeed() * Time::GetUnscaledDelta();
    ReleaseCamera();
}

void RoomEnterEffectPlayer::ReleaseCamera() {
    if (!cameraMovement) return;
    cameraMovement->SetFreeMode(false);
    cameraMovement->ResetSpeed();
}

} // namespace Zorvan::Game::Earlier
