/*
 * Runs a chest from its opening to its disappearance. Open takes the trigger's pickup and listens
 * to its select, cancel and clear actions, which send the camera in or out. The camera's events
 * then continue the work: LookIn generates the items, and LookOut ends the close-up and, after a
 * clear, moves the room on. The flags isInCloseUp, clearing and needActive carry the state between
 * these callbacks, which OnCreate connects.
 */
#include "earlier/buildings/ChestBuilding.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/buildings/Pickup.h"
#include "earlier/buildings/PickupTrigger.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/dungeon/Room.h"
#include "earlier/dungeon/RoomGenerator.h"
#include "earlier/effects/CameraLookEffectPlayer.h"
#include "earlier/effects/EffectHandler.h"
#include "earlier/heroes/HeroController.h"
#include "earlier/shell/Game_Deprecate.h"
#include "engine/animation/Animator.h"
#include "engine/audio/AudioClip.h"
#include "engine/core/Describe.h"
#include "engine/render/Sprite.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/WorldText.h"
#include "engine/scene/Scenes.h"
#include "framework/animation/AnimationExtension.h"
#include "framework/animation/AnimationNotifyOld.h"
#include "framework/timers/CoFunction.h"
#include "game/common/RuntimeConstant.h"
#include "game/effects/CommonSymphonic.h"
#include "game/player/DungeonPlayerController.h"
#include "game/roles/RoleBehavior.h"
#include "game/roles/heroes/Hero.h"

namespace Zorvan::Game::Earlier {

ZORVAN_RECORD(RoomTableSpriteOverride, roomTable, sprite, color, tableSprite, tableColor);
ZORVAN_FIELDS(ChestBuilding, _chestModel, _tableModel, _roomSpriteOverride, _activeEffect, _activeSoundPlayer,
              _deactiveEffect, _openSound, _disappearSound, _cameraLook, _effectAnimator, _effectNotify,
              _activeAnimator, _modelLayout, _titleBar, _titleBarZoomOffset, _appearSpeed, _disappearSpeed);

namespace {

void PlayAtHero(AudioClip* sound) {
    const HeroController* controller = Game_Deprecate::GetHeroController();
    if (sound && controller && controller->worldSoundPlayer) controller->worldSoundPlayer->PlaySingleSound(sound);
}

void Redress(SpriteRenderer* model, Sprite* sprite, Color color) {
    // Without a sprite the color is left alone too, so an override entry can change just the chest
    // or just the table.
    if (!model || !sprite) return;
    model->sprite = sprite;
    model->color = color;
}

} // namespace

bool ChestBuilding::IsAnyInCloseUp() {
    return std::ranges::any_of(Scenes::FindAll<ChestBuilding>(), &ChestBuilding::isInCloseUp);
}

void ChestBuilding::OnCreate() {
    if (!_activeEffect) _activeEffect = Get<EffectHandler>();
    if (_activeEffect) _activeEffect->Init();
    if (_deactiveEffect) _deactiveEffect->Init();

    if (!_cameraLook) _cameraLook = GetNode().GetBelow<CameraLookEffectPlayer>();
    if (_cameraLook) {
        _cameraLook->Init();
        _cameraLook->onLookIn.AddListener(this, &ChestBuilding::LookIn);
        _cameraLook->onLookOut.AddListener(this, &ChestBuilding::LookOut);
    }
    // This speed holds until Disappear sets the other one on the same animator.
    if (_effectAnimator) _effectAnimator->speed = _appearSpeed;
    if (_effectNotify) _effectNotify->actionInt.AddListener(this, &ChestBuilding::EffectNotify);
}

void ChestBuilding::OnStart() {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    const StageRoomTable* table = mode ? mode->roomGenerator->GetRoomTable() : nullptr;
    const auto look = std::ranges::find_if(
        _roomSpriteOverride, [&](const RoomTableSpriteOverride& entry) { return entry.roomTable == table; });
    // The test of table is needed because an entry with a null roomTable would match a null table.
    // Without a match the chest keeps the look of its template.
    if (!table || look == _roomSpriteOverride.end()) return;
    Redress(_chestModel, look->sprite, look->color);
    Redress(_tableModel, look->tableSprite, look->tableColor);
}

void ChestBuilding::OnDisable() {
    // Abort is called only if the camera is at this chest, and the flag is already false when it
    // runs.
    if (std::exchange(isInCloseUp, false) && _cameraLook) _cameraLook->Abort();
}

void ChestBuilding::Open(PickupTrigger& trigger) {
    PickupBuilding::Open(trigger);
    // The trigger must have its pickup by now, because the following lines use it without a null
    // check.
    pickup = trigger.pickup;
    pickup->selectAction.AddListener(this, &ChestBuilding::Look);
    pickup->cancelAction.AddListener(this, &ChestBuilding::StopLookAndCancel);
    pickup->clearAction.AddListener(this, &ChestBuilding::StopLookAndClear);
    // The pickup's effects join the chest's own, so that Play in Active and Stop in Deactive cover
    // both.
    if (_activeEffect)
        _activeEffect->effects.insert(_activeEffect->effects.end(), pickup->activeEffects.begin(),
                                      pickup->activeEffects.end());
    if (auto* title = _titleBar ? _titleBar->GetBelow<WorldText>() : nullptr) title->text = pickup->title.GetText();
    PlayAtHero(_openSound);
}

// The hero enters and leaves the area of the chest.

bool ChestBuilding::IsModelShown() const { return !_modelLayout || _modelLayout->IsActive(); }

void ChestBuilding::Active() {
    // While the model is still hidden, effects and sound wait. EffectNotify calls Active again
    // when the appear animation ends, and by then the model should be shown for them to play.
    needActive = !IsModelShown();
    if (!needActive) {
        if (_activeEffect) _activeEffect->Play(EffectHandler::All);
        if (_activeSoundPlayer) _activeSoundPlayer->Play();
    }
    if (!_activeAnimator) return;
    _activeAnimator->SetEnabled(true);
    // Deactive and Disappear leave this parameter true, so it has to be reset before the animation
    // plays forward.
    _activeAnimator->SetBool(EffectAnimationId::disappear, false);
    AnimationExtension::PlayForward(*_activeAnimator, EffectAnimationState::appear);
}

void ChestBuilding::Deactive() {
    // Cancels a postponed Active, so a hero who leaves before the chest has appeared does not set
    // off its effects.
    needActive = false;
    if (IsModelShown()) {
        if (_activeEffect) _activeEffect->Stop(EffectHandler::All);
        if (_deactiveEffect) _deactiveEffect->Play(EffectHandler::All);
    }
    if (_activeAnimator) _activeAnimator->SetBool(EffectAnimationId::disappear, true);
}

void ChestBuilding::EffectNotify(int value) {
    if (value == notifyDisappearEnd)
        Dead();
    else if (value == notifyAppearEnd && needActive)
        Active();
}

void ChestBuilding::Disappear() {
    // A chest with nothing to offer disappears while the camera is still close to it.
    clearing = false;
    // Outside a close-up, StopLook would still raise onLookOut in the next frame, so it is called
    // only when the camera is here.
    if (isInCloseUp) StopLook();

    if (pickup) pickup->ClearItems();
    // With an animator, the chest lives on until EffectNotify receives notifyDisappearEnd. Without
    // one, no notify is awaited and it ends at once.
    if (_effectAnimator) {
        _effectAnimator->SetBool(EffectAnimationId::disappear, true);
        _effectAnimator->speed = _disappearSpeed;
    } else {
        Dead();
    }
    if (_activeAnimator) _activeAnimator->SetBool(EffectAnimationId::disappear, true);
    // The trigger and the pickup are switched off now and do not wait for the end of the
    // animation.
    if (pickupTrigger) pickupTrigger->SetActive(false);
    if (pickup) pickup->GetNode().SetActive(false);

    // The live game's controller exists only in that game's dungeon, where no content places this chest.
    if (const auto* liveController = DungeonPlayerControllerBranch::Get())
        liveController->GetSymphonic()->PlayClick(_disappearSound.Get());
    else
        PlayAtHero(_disappearSound);
}

// The camera moves close to the chest, and back.

void ChestBuilding::Look() {
    if (_cameraLook) {
        isInCloseUp = true;
        if (_titleBar) {
            titleBarStartPosition = _titleBar->GetPosition();
            // Only x and y follow the camera node, and z stays as it was. With the node at (3, 5),
            // an offset of 2 and a title at z 1, the goal is (3, 7, 1).
            const Vec2 goal = Vec2(_cameraLook->GetNode().GetPosition()) + Vec2(0, _titleBarZoomOffset);
            MoveTitle(Vec3(goal, titleBarStartPosition.z), _cameraLook->duration);
        }
        _cameraLook->Play();
    }
    // Runs only in the live game's dungeon, where no content places this chest.
    if (const HeroBranch* liveHero = HeroBranch::Get()) liveHero->GetCommonRoleBehavior()->SetControllable(false);
}

void ChestBuilding::StopLook() {
    if (!_cameraLook) return;
    if (!isInCloseUp) {
        // A shop opens its chests without moving the camera, so no camera movement would raise the event.
        ComponentExtension::InvokeNextFrame(*this, [this] { _cameraLook->onLookOut.Invoke(); });
        return;
    }
    // The way back takes half the time: with a duration of 1 second, the title returns in 0.5
    // seconds. isInCloseUp stays true until LookOut runs.
    MoveTitle(titleBarStartPosition, _cameraLook->duration / 2);
    _cameraLook->Stop();
}

void ChestBuilding::StopLookAndCancel() {
    // The listener is added before StopLook, so that hasPicked is reset only once the camera has
    // left, not at the moment of the cancel.
    if (_cameraLook) _cameraLook->onLookOut.AddListener(this, &ChestBuilding::CancelFinished);
    StopLook();
}

void ChestBuilding::CancelFinished() {
    if (pickup) pickup->hasPicked = false;
    // The listener serves one cancel. If it stayed, a later look-out after a clear would also
    // reset hasPicked.
    _cameraLook->onLookOut.RemoveListener(this, &ChestBuilding::CancelFinished);
}

void ChestBuilding::StopLookAndClear() {
    // Must be set before StopLook, because LookOut reads it to tell a clear from a cancel.
    clearing = true;
    StopLook();
}

void ChestBuilding::LookIn() {
    // Items are generated when the camera has arrived, not when the pickup is selected.
    if (pickup) pickup->Generate();
}

void ChestBuilding::LookOut() {
    isInCloseUp = false;
    const BattleGameMode* mode = BattleGameMode::GetMain();
    // A cancel also ends up here, but with clearing false, so the room does not move on.
    if (clearing && mode && mode->GetRoom()) mode->GetRoom()->MoveNext();
}

void ChestBuilding::MoveTitle(Vec3 goal, float seconds) {
    // The move starts from the current position, so a return that begins halfway does not first
    // jump to the goal of the way in.
    if (_titleBar)
        titleBarMoveTask.Start(CoFunction::MoveTo(_titleBar, _titleBar->GetPosition(), goal, seconds, Space::World));
}

} // namespace Zorvan::Game::Earlier
