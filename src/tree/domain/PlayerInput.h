#pragma once

#include <vector>

#include "tree/base/Probe.h"
#include "tree/domain/InputCache.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game {

class RoleBranch;

/// Tells a pawn which button is meant, and where the stick points.
class FPlayerInputProbeContext : public FIndexProbeContext {
    ZORVAN_CLASS(FPlayerInputProbeContext, FIndexProbeContext)
public:
    int buttonIdValue = 0;
    Vec2 inputAxisVector = Vec2(0);

    int GetIndex() const override { return buttonIdValue; }
    void SetIndex(int value) override { buttonIdValue = value; }
};

/// Says how a pawn takes the player's wishes: Axis every frame, Use every frame while a button is held, Cancel once
/// after its release.
class PlayerInputLeaf : public Leaf {
    ZORVAN_CLASS(PlayerInputLeaf, Leaf)
public:
    virtual void Use(FPlayerInputProbeContext* context) {}
    virtual void Cancel(FPlayerInputProbeContext* context) {}
    virtual void Axis(FPlayerInputProbeContext* context) {}
    /// Returns the names of the buttons that the pawn listens to, or null if it is only steered.
    virtual const std::vector<std::string>* GetButtons() const { return nullptr; }
    RoleBranch* GetRole() const;
};

/// Turns buttons, axes and the joystick on the screen into calls on the possessed pawn's input leaf.
class PlayerInputListenerLeaf : public Leaf {
    ZORVAN_CLASS(PlayerInputListenerLeaf, Leaf)
public:
    void Construct() override;
    /// Is called once a frame. Buttons are read last, so that a press first acts in the next frame.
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
    Vec2 joystickAxis = Vec2(0); ///< Wins over the axes while it is not zero.
    PlayerInputLeaf* inputLeaf = nullptr;
    InputCache* inputCache = New<InputCache>();
    Ref<FPlayerInputProbeContext> inputProbeContext = MakeRef<FPlayerInputProbeContext>();

    void DragJoystick(Vec3 point) { joystickAxis = {point.x, point.y}; }
    void LeaveJoystick() { joystickAxis = Vec2(0); }
};

} // namespace Zorvan::Game
