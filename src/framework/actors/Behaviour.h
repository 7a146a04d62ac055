#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// One step in a chain of scripted behaviours: go there, wait, go back. The component that is passed to every operation
/// runs the routines of the step, and should run nothing else: breaking a step off stops all that runs there.
class Behaviour : public PlainObject {
    ZORVAN_CLASS(Behaviour, PlainObject)
public:
    enum class State { none, running, paused, forward, backward };

    Behaviour* next = nullptr;
    Behaviour* previous = nullptr;

    bool IsAvailable() const { return state == State::running || state == State::paused; }

    virtual void Execute(ActorComponent& component);
    /// Ends the step and lets the next one follow: at once, or when the routine of the step gets to it.
    virtual void Forward(ActorComponent& component, bool immediate);
    /// Ends the step and lets the previous one follow: at once, or when the routine of the step gets to it.
    virtual void Backward(ActorComponent& component, bool immediate);
    virtual void Break(ActorComponent& component);
    virtual void Pause(ActorComponent& component);
    virtual void Restart(ActorComponent& component);

    /// Is called by a step that has ended. Hands over to the neighbour on the side to which the step was sent.
    void End(ActorComponent& component);

protected:
    State state = State::none;
    RoutineHandle routine;

private:
    void Leave(ActorComponent& component, State side, bool immediate);
};

/// Moves the component's node to a place, with the TranslateMovement that sits there.
class MoveToBehaviour : public Behaviour {
    ZORVAN_CLASS(MoveToBehaviour, Behaviour)
public:
    Vec3 target = Vec3(0);
    float speed = 1;   ///< In units a second.
    bool loop = false; ///< Keeps the node at the place until the step is sent on.

    void Execute(ActorComponent& component) override;
    void Break(ActorComponent& component) override;

private:
    Routine Move(ActorComponent& component);
};

} // namespace Zorvan::Runtime
