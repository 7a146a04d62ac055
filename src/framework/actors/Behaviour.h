#pragma once

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

/// A step in a chain of scripted actions, such as moving to a position. Each function gets the component that runs the
/// routines of the step. This component should run nothing else, because Break stops all its routines.
class Behaviour : public PlainObject {
    ZORVAN_CLASS(Behaviour, PlainObject)
public:
    enum class State { none, running, paused, forward, backward };

    Behaviour* next = nullptr;
    Behaviour* previous = nullptr;

    bool IsAvailable() const { return state == State::running || state == State::paused; }

    virtual void Execute(ActorComponent& component);
    /// Ends this step and starts the next one. If immediate is false, this happens when the routine of this step checks
    /// its state.
    virtual void Forward(ActorComponent& component, bool immediate);
    /// Ends this step and starts the previous one. If immediate is false, this happens when the routine of this step
    /// checks its state.
    virtual void Backward(ActorComponent& component, bool immediate);
    virtual void Break(ActorComponent& component);
    virtual void Pause(ActorComponent& component);
    virtual void Restart(ActorComponent& component);

    /// Called by a step that has ended. Starts the next step after Forward, and the previous one after Backward.
    void End(ActorComponent& component);

protected:
    State state = State::none;
    RoutineHandle routine;

private:
    void Leave(ActorComponent& component, State side, bool immediate);
};

/// Moves the component's node to a position. Does nothing if the node has no TranslateMovement.
class MoveToBehaviour : public Behaviour {
    ZORVAN_CLASS(MoveToBehaviour, Behaviour)
public:
    Vec3 target = Vec3(0);
    float speed = 1;   ///< In units per second.
    bool loop = false; ///< If true, the step does not end at the target, but only when Forward or Backward is called.

    void Execute(ActorComponent& component) override;
    void Break(ActorComponent& component) override;

private:
    Routine Move(ActorComponent& component);
};

} // namespace Zorvan::Runtime
