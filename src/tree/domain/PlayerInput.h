#pragma once

#include <vector>

#include "framework/basics/TypeEvent.h"
#include "tree/base/Probe.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game {

class RoleBranch;

/// Which button is meant, and where the stick points.
class FPlayerInputProbeContext : public FIndexProbeContext {
    ZORVAN_CLASS(FPlayerInputProbeContext, FIndexProbeContext)
public:
    int GetIndex() const override { return buttonIdValue; }
    void SetIndex(int value) override { buttonIdValue = value; }
    int buttonIdValue = 0;
    Vec2 inputAxisVector = Vec2(0);
    void SetAxis(float x, float y) { inputAxisVector = {x, y}; }
};

/// How a pawn takes the player's wishes: Axis every frame, Use every frame while a button is held, Cancel once after
/// its release.
class PlayerInputLeaf : public Leaf {
    ZORVAN_CLASS(PlayerInputLeaf, Leaf)
public:
    virtual void Use(FPlayerInputProbeContext* context) {}
    virtual void Cancel(FPlayerInputProbeContext* context) {}
    virtual void Axis(FPlayerInputProbeContext* context) {}
    /// The names of the buttons it listens to; none for a pawn that is only steered.
    virtual const std::vector<std::string>* GetButtons() const { return nullptr; }
    RoleBranch* GetRole() const;
};

enum class EInputEvent { pressed = 0, released = 1 };

/// One button, as the input cache knows it.
struct FInputState {
    bool pressed = false;
    bool releaseCaching = false;
    /// Seconds since the release.
    float releaseStartTime = 0;
};

/// Holds back the release of a button for a moment, so that a quick new press keeps an attack going without a break.
class InputCache : public Leaf {
    ZORVAN_CLASS(InputCache, Leaf)
public:
    /// The duration counts in seconds of game time.
    void Set(int buttonNum, float cacheDuration);
    void BindAction(EInputEvent inputType, const IntegerEvent::Listener& function);
    void Press(int buttonId);
    void Release(int buttonId);
    void ReleaseAll();
    /// Once a frame: tells about every held button, and about those that have stayed released for long enough.
    void Update();

private:
    std::vector<FInputState> inputCacheList;
    IntegerEvent pressDelegate, releaseDelegate;
    float cacheDurationValue = 0.2f;
};

/// Turns buttons, axes and the joystick on the screen into calls on the possessed pawn's input leaf.
class PlayerInputListenerLeaf : public Leaf {
    ZORVAN_CLASS(PlayerInputListenerLeaf, Leaf)
public:
    void Construct() override;
    /// Once a frame. Buttons are read last, so that a press first acts in the next frame.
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
    /// Wins over the axes while it is not zero.
    Vec2 joystickAxis = Vec2(0);
    PlayerInputLeaf* inputLeaf = nullptr;
    InputCache* inputCache = New<InputCache>();
    Ref<FPlayerInputProbeContext> inputProbeContext = MakeRef<FPlayerInputProbeContext>();

    void DragJoystick(Vec3 point) { joystickAxis = {point.x, point.y}; }
    void LeaveJoystick() { joystickAxis = Vec2(0); }
};

} // namespace Zorvan::Game
