#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Controller.h"
#include "framework/basics/BorrowedEvent.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game::Earlier {

/// Turns keys and the stick on the screen into a direction, and the interact button into an event. The hero and the
/// figure at home are steered by its subclasses.
class CharacterPlayerController : public Controller {
    ZORVAN_CLASS(CharacterPlayerController, Controller)
public:
    void OnFrame() override;

    /// Returns the event that the interact button raises.
    VoidEvent& GetInteractiveAction() { return _interactiveAction.GetOr(defaultInteractiveAction); }
    /// Lets the button raise an event of another object, for as long as that exists. Pass {} to end that.
    void SetInteractiveAction(BorrowedEvent<VoidEvent> value) { _interactiveAction = value; }
    bool CanInteractive() const { return _interactiveAction.Get() != nullptr; }
    /// Raises the event, except in the first moment after a rest: a press too many at the end of a talk must not begin
    /// it again.
    void Interactive();

    /// Returns the direction of the stick while that is deflected, and else that of the keys.
    Vec2 GetInputAxis() const { return SamePlace(_joyAxis, Vec2(0)) ? _inputAxis : _joyAxis; }
    /// Reads the direction of the keys.
    void IdleAxis();
    Joystick* GetJoystick() const;
    void SetJoystick(Joystick* value);
    virtual float GetMoveSpeed() const { return 1; }

protected:
    Vec2 _inputAxis = Vec2(0);

    /// Lets go of the figure for this frame, since a window or a scene has the player's keys. The interact button does
    /// nothing for so many seconds from now.
    void Rest(double seconds);

private:
    BorrowedEvent<VoidEvent> _interactiveAction;
    VoidEvent defaultInteractiveAction;
    Vec2 _joyAxis = Vec2(0);
    Ptr<Joystick> _joystick;
    double restEnd = 0; ///< The real time from which the interact button acts again.

    void Drag(Vec3 point) { _joyAxis = Vec2(point); }
    void DragEnd() { _joyAxis = Vec2(0); }
};

} // namespace Zorvan::Game::Earlier
