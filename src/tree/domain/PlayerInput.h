#pragma once

#include <vector>

#include "tree/base/Probe.h"
#include "tree/domain/InputCache.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game {

class RoleBranch;

/// Tells a pawn which button is used and in which direction the stick points.
class FPlayerInputProbeContext : public FIndexProbeContext {
    ZORVAN_CLASS(FPlayerInputProbeContext, FIndexProbeContext)
public:
    int buttonIdValue = 0;
    Vec2 inputAxisVector = Vec2(0);

    int GetIndex() const override { return buttonIdValue; }
    void SetIndex(int value) override { buttonIdValue = value; }
};

/// Handles the player's input for a pawn. Axis is called every frame, Use every frame while a button is held, and
/// Cancel once after the button is released.
class PlayerInputLeaf : public Leaf {
    ZORVAN_CLASS(PlayerInputLeaf, Leaf)
public:
    virtual void Use(FPlayerInputProbeContext* context) {}
    virtual void Cancel(FPlayerInputProbeContext* context) {}
    virtual void Axis(FPlayerInputProbeContext* context) {}
    /// Returns the names of the buttons that the pawn uses, or null if it uses no buttons.
    virtual const std::vector<std::string>* GetButtons() const { return nullptr; }
    RoleBranch* GetRole() const;
};

/// Forwards the buttons, the axes and the on-screen joystick to the input leaf of the player's pawn.
class PlayerInputListenerLeaf : public Leaf {
    ZORVAN_CLASS(PlayerInputListenerLeaf, Leaf)
public:
    void Construct() override;
    /// Called once per frame. Forwards the buttons that were already held, and only then looks for new presses. So a
    /// new press takes effect in the next frame.
    virtual void Listen();
    virtual void ListenAxis();
    virtual void ListenButton();
    virtual std::string GetHorizontalAxis() const { return "Horizontal"; }
    virtual std::string GetVerticalAxis() const { return "Vertical"; }
    virtual void Use(int buttonId);
    virtual void Cancel(int buttonId);

    PlayerInputLeaf* GetInput() const { return inputLeaf; }
    void SetInput(PlayerInputLeaf* value);
    void InitInput();
    void Press(int buttonId) { inputCache->Press(buttonId); }
    void Release(int buttonId) { inputCache->Release(buttonId); }
    void BindJoystick(Runtime::Joystick& joystick);

private:
    Vec2 joystickAxis = Vec2(0); ///< The on-screen joystick. If not zero, it replaces the axes of keyboard and gamepad.
    PlayerInputLeaf* inputLeaf = nullptr;
    InputCache* inputCache = New<InputCache>();
    Ref<FPlayerInputProbeContext> inputProbeContext = MakeRef<FPlayerInputProbeContext>();

    void DragJoystick(Vec3 point) { joystickAxis = {point.x, point.y}; }
    void LeaveJoystick() { joystickAxis = Vec2(0); }
};

} // namespace Zorvan::Game
