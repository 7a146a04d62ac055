/*
 * Polls the buttons and the stick and passes them to the input leaf that SetInput chose. Button
 * changes take a detour through the input cache, whose events come back to Use and Cancel, while
 * the axis is passed on directly. The same probe serves all these calls, so each call overwrites
 * values of the one before.
 */
#include "tree/domain/PlayerInput.h"

#include "engine/input/Input.h"
#include "framework/widgets/Joystick.h"
#include "tree/pawn/Role.h"

namespace Zorvan::Game {

RoleBranch* PlayerInputLeaf::GetRole() const { return Cast<RoleBranch>(GetObject()); }

void PlayerInputListenerLeaf::Construct() {
    Leaf::Construct();
    inputProbeContext->SetContent(this);
    inputProbeContext->SetObject(GetObject());
    inputCache->BindAction(EInputEvent::pressed, {this, &PlayerInputListenerLeaf::Use});
    inputCache->BindAction(EInputEvent::released, {this, &PlayerInputListenerLeaf::Cancel});
}

void PlayerInputListenerLeaf::SetInput(PlayerInputLeaf* value) {
    inputLeaf = value;
    if (inputLeaf) InitInput();
}

void PlayerInputListenerLeaf::InitInput() {
    const auto* buttons = inputLeaf->GetButtons();
    // Set discards the button states of the previous input. ListenButton uses positions in this
    // list as indices into the cache, so a list that grows later needs another call.
    if (buttons && !buttons->empty()) inputCache->Set(static_cast<int>(buttons->size()), 0.2f);
}

void PlayerInputListenerLeaf::Listen() {
    // Runs before the buttons are read, so a button that goes down in this frame first reaches Use
    // in the next one. Use then still sees the axis from the frame before.
    inputCache->Update();
    ListenAxis();
    ListenButton();
}

void PlayerInputListenerLeaf::ListenAxis() {
    if (!inputLeaf) return;
    // The buttons' axes are read only while the joystick rests at zero; otherwise the joystick
    // wins.
    if (SamePlace(joystickAxis, Vec2(0)))
        inputProbeContext->inputAxisVector = {Input::GetAxis(GetHorizontalAxis()), Input::GetAxis(GetVerticalAxis())};
    else
        inputProbeContext->inputAxisVector = joystickAxis;
    inputLeaf->Axis(inputProbeContext);
}

void PlayerInputListenerLeaf::ListenButton() {
    const auto* buttons = inputLeaf ? inputLeaf->GetButtons() : nullptr;
    for (std::size_t i = 0; buttons && i < buttons->size(); ++i) {
        if (Input::WentDown((*buttons)[i]))
            inputCache->Press(static_cast<int>(i));
        else if (Input::WentUp((*buttons)[i]))
            inputCache->Release(static_cast<int>(i));
    }
}

// Runs in every frame while the button is held, because the cache repeats the pressed event.
void PlayerInputListenerLeaf::Use(int buttonId) {
    inputProbeContext->buttonIdValue = buttonId;
    if (inputLeaf) inputLeaf->Use(inputProbeContext);
}

// Runs once per reported release, after the delay, so the input may have changed since the button
// was let go.
void PlayerInputListenerLeaf::Cancel(int buttonId) {
    inputProbeContext->buttonIdValue = buttonId;
    if (inputLeaf) inputLeaf->Cancel(inputProbeContext);
}

void PlayerInputListenerLeaf::BindJoystick(Runtime::Joystick& joystick) {
    joystick.onDrag.AddListener(this, &PlayerInputListenerLeaf::DragJoystick);
    joystick.onDragEnd.AddListener(this, &PlayerInputListenerLeaf::LeaveJoystick);
}

} // namespace Zorvan::Game
