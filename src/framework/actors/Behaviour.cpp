/*
 * Runs a chain of steps, with `state` as the link between callers and the running routine. A
 * delayed Forward or Backward only sets the state; the routine notices it at its next check,
 * leaves its loop and calls End, which starts the neighbour.
 */
#include "framework/actors/Behaviour.h"

#include "engine/core/Describe.h"
#include "framework/movement/TranslateMovement.h"

namespace Zorvan::Runtime {

ZORVAN_REGISTER(Behaviour, MoveToBehaviour);

void Behaviour::Execute(ActorComponent&) { state = State::running; }

void Behaviour::Forward(ActorComponent& component, bool immediate) { Leave(component, State::forward, immediate); }
void Behaviour::Backward(ActorComponent& component, bool immediate) { Leave(component, State::backward, immediate); }

void Behaviour::Leave(ActorComponent& component, State side, bool immediate) {
    state = side;
    if (!immediate) return;
    Break(component);
    // Uses `side`, because Break has already set the state to none.
    if (Behaviour* neighbour = side == State::forward ? next : previous) neighbour->Execute(component);
}

void Behaviour::End(ActorComponent& component) {
    if (state == State::forward && next)
        next->Execute(component);
    else if (state == State::backward && previous)
        previous->Execute(component);
}

void Behaviour::Break(ActorComponent& component) {
    state = State::none;
    component.StopAllRoutines();
}

void Behaviour::Pause(ActorComponent&) { state = State::paused; }

void Behaviour::Restart(ActorComponent& component) {
    Break(component);
    Execute(component);
}

void MoveToBehaviour::Execute(ActorComponent& component) {
    state = State::running;
    // If the step resumes before the paused routine has checked its state, that routine simply
    // goes on, and no second one is started.
    if (component.Get<TranslateMovement>() && !routine.IsRunning()) component.StartRoutine(routine, Move(component));
}

void MoveToBehaviour::Break(ActorComponent& component) {
    Behaviour::Break(component);
    routine.Reset();
}

Routine MoveToBehaviour::Move(ActorComponent& component) {
    const Ptr<TranslateMovement> movement = component.Get<TranslateMovement>();
    while (state == State::running) {
        if (Length(target - movement->GetNode().GetPosition()) > 0.05f) {
            movement->StepMove(target, speed);
        } else if (!loop) {
            Forward(component, false);
            break;
        }
        co_await EndOfFrame();
    }
    // Released before End, because a chain may lead back to this step, and Execute starts nothing
    // while the handle reports a running routine.
    routine.Reset();
    if (state != State::paused) End(component);
}

} // namespace Zorvan::Runtime
