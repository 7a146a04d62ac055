/*
 * Turns the player's input into calls on the hero, once per frame. Presses are remembered in
 * keyPressed, from which Fire uses the held slots, and then Move walks and turns the arm. While
 * the hero waits or a veil is shown, none of this runs and only button releases are handled.
 */
#include "earlier/heroes/HeroController.h"

#include "earlier/audio/SoundPlayer.h"
#include "earlier/bodies/ProxySkill.h"
#include "earlier/casting/AnimationCaster.h"
#include "earlier/characters/BattleCharacterMovement.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/screens/battle/EarlierBattleWindow.h"
#include "engine/core/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "engine/ui/Veil.h"
#include "framework/basics/NumberExtention.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(HeroController, worldSoundPlayer);

void HeroController::OnPossess() {
    pawn = Cast<Hero>(GetPawn());
    const BattleGameMode* mode = BattleGameMode::GetMain();
    // The joystick is taken only here, so the battle window has to exist when the hero is
    // possessed.
    if (pawn && mode && mode->battleWindow) SetJoystick(mode->battleWindow->GetJoystick());
}

void HeroController::OnFrame() {
    constexpr double SecondsAfterOffer = 0.4;
    if (waiting || Veil::IsAnyShown()) {
        Rest(SecondsAfterOffer);
        ReleaseButtons();
        return;
    }
    CharacterPlayerController::OnFrame();
    IdleAxis();
    Fire();
    Move();
}

bool HeroController::IsPawnActive() const { return pawn && pawn->GetNode().IsActive(); }

// The buttons.

void HeroController::Fire() {
    if (!IsPawnActive()) return;
    // Presses and releases are recorded first, and the held slots are used in a second loop. So a
    // button that goes down in this frame is used in this frame, and one that goes up no longer
    // is.
    for (int id = 0; id < SlotCount; ++id) {
        const char* button = RuntimeConstant::Input::fires[id];
        if (Input::WentDown(button))
            Use(id);
        else if (Input::WentUp(button))
            Cancel(id);
    }
    for (int id = 0; id < SlotCount; ++id)
        if (keyPressed[id]) UseKey(id, false);
}

/// Handles buttons that are released while the hero has to wait. Otherwise their skills would go on firing afterwards.
void HeroController::ReleaseButtons() {
    // New presses aren't recorded here. A button held through the whole wait keeps its mark, so
    // Fire uses it again afterwards.
    for (int id = 0; id < SlotCount; ++id)
        if (keyPressed[id] && Input::WentUp(RuntimeConstant::Input::fires[id])) Cancel(id);
}

void HeroController::Use(int id) {
    // Valid ids are 0 to 6; others are ignored.
    if (!waiting && NumberExtention::IsValidIndex(id, keyPressed)) keyPressed[id] = true;
}

void HeroController::Cancel(int id) {
    if (!NumberExtention::IsValidIndex(id, keyPressed)) return;
    // Cleared before the hero is asked, so the slot stops firing even if the hero has nothing to
    // cancel. There is no check of `waiting`, because ReleaseButtons calls this during a wait.
    keyPressed[id] = false;
    CancelKey(id, false);
}

bool HeroController::UseKey(int id, bool cacheKey) {
    if (!pawn) return false;
    if (cacheKey) cachedKey = -1;
    return pawn->Use(id);
}

bool HeroController::CancelKey(int id, bool cacheKey) {
    if (!pawn) return false;
    if (pawn->Cancel(id)) return true;
    if (cacheKey) {
        cachedKey = id;
        cacheKeyStartTime = Time::GetNow();
    }
    return false;
}

// Walking and aiming.

float HeroController::GetMoveSpeed() const { return pawn ? pawn->proxySkill->GetMoveSpeed() : 0; }

Vec2 HeroController::Move() {
    if (!IsPawnActive() || !pawn->alive || pawn->proxySkill->IsStun()) return Vec2(0);
    ProxySkill& body = *pawn->proxySkill;
    const Vec2 axis = GetInputAxis();

    // The running attack may choose another way to aim; without one, the arm follows the target or
    // the input.
    FaceTargetType faceTarget = FaceTargetType::automatic;
    if (const AnimationCasterControlState* state = body.stateQueue->animateState; state && state->animateCaster) {
        faceTarget = state->animateCaster->faceTarget;
        if (!SamePlace(axis, Vec2(0)) && state->IsFading()) body.End(); // A step cuts the end of an attack short.
    }
    if (pawn->movement) pawn->movement->Move2D(axis, NumberExtention::MulPercent(GetMoveSpeed(), body.GetMoveScale()));
    if (!freezeArmGuard) RotateArm(faceTarget);
    return Vec2(0);
}

void HeroController::RotateArm(FaceTargetType faceTarget) {
    if (!pawn || faceTarget == FaceTargetType::keep) return;
    const Skill* target = faceTarget == FaceTargetType::automatic ? pawn->GetAimTarget() : nullptr;
    // A target at (5, 3) and a hero at (2, 3) give (3, 0), which is normalized to (1, 0).
    const Vec2 way = target ? Vec2(target->GetCenter() - pawn->proxySkill->GetCenter()) : GetInputAxis();
    if (!target && SamePlace(way, Vec2(0))) return;
    pawn->SetAimDirection(Normalized(way));
    pawn->RotateArm(pawn->GetAimDirection());
}

void HeroController::RotateArmToInput(bool freezeArm) {
    // The guard stops only the turning in Move, not a direct call of RotateArm, so the arm still
    // turns once here before it stays fixed.
    freezeArmGuard = freezeArm;
    RotateArm(FaceTargetType::input);
}

} // namespace Zorvan::Game::Earlier
