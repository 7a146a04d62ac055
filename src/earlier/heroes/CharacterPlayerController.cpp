/*
 * Collects the input of the keys and the on-screen stick in two separate directions, of which
 * GetInputAxis prefers the stick. The interact key raises the current event through Interactive,
 * unless a call of Rest still blocks it.
 */
#include "earlier/heroes/CharacterPlayerController.h"

#include "engine/core/Describe.h"
#include "engine/input/Input.h"
#include "engine/scene/Time.h"
#include "framework/widgets/Joystick.h"
#include "game/common/RuntimeConstant.h"

namespace Zorvan::Game::Earlier {

ZORVAN_REGISTER(CharacterPlayerController);

void CharacterPlayerController::OnFrame() {
    if (Input::WentDown(RuntimeConstant::Input::interactive) && Time::GetRealNow() >= restEnd) Interactive();
}

void CharacterPlayerController::Interactive() { GetInteractiveAction().Invoke(); }

void CharacterPlayerController::Rest(double seconds) {
    // Only the direction of the keys is cleared, and the next IdleAxis reads it anew.
    _inputAxis = Vec2(0);
    restEnd = Time::GetRealNow() + seconds;
}

void CharacterPlayerController::IdleAxis() { _inputAxis = {Input::GetAxis("Horizontal"), Input::GetAxis("Vertical")}; }

Joystick* CharacterPlayerController::GetJoystick() const { return _joystick; }

void CharacterPlayerController::SetJoystick(Joystick* value) {
    // Setting the same stick again must not add its listeners twice or interrupt a drag.
    if (_joystick == value) return;
    _joystick = value;
    DragEnd(); // The old stick may have been destroyed with its scene while the player held it.
    if (!value) return;
    value->onDrag.AddListener(this, &CharacterPlayerController::Drag);
    value->onDragEnd.AddListener(this, &CharacterPlayerController::DragEnd);
}

} // namespace Zorvan::Game::Earlier
