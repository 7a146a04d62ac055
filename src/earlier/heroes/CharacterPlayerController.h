#pragma once

#include "earlier/Forward.h"
#include "framework/actors/Controller.h"
#include "framework/basics/BorrowedEvent.h"
#include "framework/basics/TypeEvent.h"

namespace Zorvan::Runtime {
class Joystick;
}

namespace Zorvan::Game::Earlier {

/// The base of the controllers for the hero and for the player's role at home. It turns the movement keys and the
/// on-screen stick into a direction, and the interact button into an event.
class CharacterPlayerController : public Controller {
    ZORVAN_CLASS(CharacterPlayerController, Controller)
public:
    void OnFrame() override;

    /// Returns the event that is raised when the interact button is pressed.
    VoidEvent& GetInteractiveAction() { return _interactiveAction.GetOr(defaultInteractiveAction); }
    /// Sets the event that the interact button raises. Pass {} to restore the default event. The default event is also
    /// restored if the owner of `value` is destroyed.
    void SetInteractiveAction(BorrowedEvent<VoidEvent> value) { _interactiveAction = value; }
    /// Returns whether SetInteractiveAction has set an event.
    bool CanInteractive() const { return _interactiveAction.Get() != nullptr; }
    /// Raises the event of the interact button.
    void Interactive();

    /// Returns the direction of the on-screen stick. If the stick is not in use, returns the direction of the movement
    /// keys.
    Vec2 GetInputAxis() const { return SamePlace(_joyAxis, Vec2(0)) ? _inputAxis : _joyAxis; }
    /// Reads the direction from the movement keys.
    void IdleAxis();
    /// Returns the on-screen stick. Nothing calls this.
    Joystick* GetJoystick() const;
    void SetJoystick(Joystick* value);
    virtual float GetMoveSpeed() const { return 1; }

protected:
    Vec2 _inputAxis = Vec2(0);

    /// Stops the movement for this frame because a window or a scene uses the keys. The interact key is ignored for the
    /// given number of seconds. The button on the screen is not.
    void Rest(double seconds);

private:
    BorrowedEvent<VoidEvent> _interactiveAction;
    VoidEvent defaultInteractiveAction;
    Vec2 _joyAxis = Vec2(0);
    Ptr<Joystick> _joystick;
    double restEnd = 0; ///< The real time in seconds until which the interact key is ignored.

    void Drag(Vec3 point) { _joyAxis = Vec2(point); }
    void DragEnd() { _joyAxis = Vec2(0); }
};

} // namespace Zorvan::Game::Earlier
