/*
 * Gives the interact button an action while the player's character stands in an area. A collider
 * that enters or leaves is traced to its controller, SetControllerInteractive changes the action
 * through two virtual methods, and then onEnter or onExit is raised. Derived classes add listeners
 * to interactiveAction, or override the virtual methods to do more when the action changes.
 */
#include "earlier/buildings/InteractiveTrigger.h"

#include "earlier/characters/BodyCollider.h"
#include "earlier/dungeon/BattleGameMode.h"
#include "earlier/heroes/Hero.h"
#include "earlier/heroes/HeroController.h"
#include "engine/core/Describe.h"
#include "engine/physics/Collider.h"
#include "game/player/CommonInput.h"
#include "game/roles/CommonRole.h"

namespace Zorvan::Game::Earlier {

ZORVAN_FIELDS(InteractiveTrigger, interactiveAction, onEnter, onExit);
ZORVAN_FIELDS(CastSkillTrigger, _owner, _skillId);

namespace {

// Returns null for a collider without a body, an owner or a player controller, so other objects
// that touch the area have no effect.
CharacterPlayerController* GetSteeringController(const Collider& collider) {
    const BodyCollider* body = collider.Get<BodyCollider>();
    return body && body->owner ? body->owner->GetPlayerController() : nullptr;
}

} // namespace

void InteractiveTrigger::OnTriggerEnter(Collider& other) {
    CharacterPlayerController* controller = GetSteeringController(other);
    if (!triggerActive || !controller) return;
    SetControllerInteractive(*controller, true);
    onEnter.Invoke();
}

void InteractiveTrigger::OnTriggerExit(Collider& other) {
    // Only a hero or a lord of the live game is such a role. No content lets them meet this class.
    if (const auto* liveRole = other.GetNode().GetAbove<CommonRoleBranch>(); liveRole && liveRole->GetInput()) {
        liveRole->GetInput()->SetInteractor(nullptr);
        onExit.Invoke();
    }
    // Unlike entering, leaving does not depend on triggerActive. A character that came in before
    // the area was disabled still loses the action and raises onExit.
    if (CharacterPlayerController* controller = GetSteeringController(other)) {
        SetControllerInteractive(*controller, false);
        onExit.Invoke();
    }
}

// Raises neither onEnter nor onExit. If the area is disabled while the hero stands in it, the
// button loses its action now, and onExit follows only when the hero walks out.
void InteractiveTrigger::SetActive(bool value) {
    triggerActive = value;
    SetHeroInteractive(value);
}

void InteractiveTrigger::SetControllerInteractive(CharacterPlayerController& controller, bool value) {
    if (value)
        SetInteractiveAction(controller);
    else
        UnsetInteractiveAction(controller);
    // Asked after the change, so that listeners in the battle get the new state of the button.
    if (BattleGameMode* mode = BattleGameMode::GetMain()) mode->InvokeEnableInteractive(controller.CanInteractive());
}

void InteractiveTrigger::SetHeroInteractive(bool value) {
    const BattleGameMode* mode = BattleGameMode::GetMain();
    if (mode && mode->hero && mode->hero->controller) SetControllerInteractive(*mode->hero->controller, value);
}

void InteractiveTrigger::SetInteractiveAction(CharacterPlayerController& controller) {
    controller.SetInteractiveAction({interactiveAction, *this});
}

// An empty action replaces whatever the button had.
void InteractiveTrigger::UnsetInteractiveAction(CharacterPlayerController& controller) {
    controller.SetInteractiveAction({});
}

void CastSkillTrigger::OnCreate() {
    if (!_owner) {
        _owner = Get<BattleCharacter>();
        // Only a character found on this node is initialized here, not one that content has set.
        if (_owner) _owner->Init();
    }
    interactiveAction.AddListener(this, &CastSkillTrigger::Use);
}

void CastSkillTrigger::Use() {
    // The release is sent only if the press succeeded.
    if (_owner && _owner->Use(_skillId)) _owner->Cancel(_skillId);
}

} // namespace Zorvan::Game::Earlier
