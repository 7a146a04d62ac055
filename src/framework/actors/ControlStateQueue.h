#pragma once

#include <string>
#include <vector>

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

class ControlStateQueue;

/// One thing that a character is asked to do: an attack, a cast, a dash. Subclasses do it in Execute. While it lasts it
/// holds the queue, for its duration or until it is released by Detach.
class ControlState : public PlainObject {
    ZORVAN_CLASS(ControlState, PlainObject)
public:
    /// Seconds of game time for which the state holds the queue. Up to 0.01 means: until it is released.
    float executeDuration = 0;
    /// Seconds for which the state may wait for its turn. Up to 0.01 means: not at all.
    float expireDuration = 0;

    /// Returns the hash of the name, as animators use it for their states.
    int GetKey() const { return stateKey; }
    const std::string& GetName() const { return stateName; }
    void SetName(std::string value);

    virtual ControlStateQueue* GetQueue() const { return stateQueue; }
    virtual void SetQueue(ControlStateQueue* value) { stateQueue = value; }

    /// Starts the action, and returns whether it has begun.
    virtual bool Execute() { return true; }
    /// Returns whether the state may run now: when nothing else does.
    virtual bool CanExecute() const;
    /// Returns whether the state waits when it may not run now.
    virtual bool CanCache() const { return expireDuration > 0.01f; }
    /// Enters the list of what runs. Returns false if the state was there already.
    virtual bool AttachQueue();
    /// Leaves the lists of what runs and of what waits. Returns whether the state was running.
    virtual bool DetachQueue();

    /// Holds the queue for the state's duration. Returns false if the state holds it already.
    bool Attach();
    /// Releases the queue before the time is over. Returns whether the state was holding it.
    bool Detach();

private:
    friend class ControlStateQueue;

    int stateKey = 0;
    std::string stateName;
    RoutineHandle holdTimer;
    RoutineHandle expiryTimer;
    ControlStateQueue* stateQueue = nullptr;

    void StartDetach();
    void FinishDetach();
    void StartExpire();
    void StopExpire();
    void Expire();
};

/// Keeps what a character was asked to do while it was busy. What is pushed runs at once when nothing else does, or
/// waits for its turn as long as it may. The owner calls Update once a frame and runs the timers, so that they stand
/// still while the game is paused and end with the owner's node.
class ControlStateQueue : public PlainObject {
    ZORVAN_CLASS(ControlStateQueue, PlainObject)
public:
    std::vector<ControlState*> currentStateList; ///< The states that hold the queue, the oldest first.
    std::vector<ControlState*> nextStateList;    ///< The states that wait, the oldest first.

    virtual void Construct(ActorComponent& owner) { ownerComponent = &owner; }
    const Ptr<ActorComponent>& GetOwner() const { return ownerComponent; }

    /// Returns the first state of a class that holds the queue, or null.
    template<class T> T* GetCurrentState() const { return Find<T>(currentStateList); }
    /// Returns the first state of a class that waits, or null.
    template<class T> T* GetNextState() const { return Find<T>(nextStateList); }

    /// Runs a state or lets it wait. Returns true when it has begun to run.
    bool Push(ControlState& state);
    /// Runs the first state that waits when it may run now; those behind it have to wait for it.
    void Update();
    virtual void Clear();

private:
    Ptr<ActorComponent> ownerComponent;

    static bool Run(ControlState& state);
    template<class T> static T* Find(const std::vector<ControlState*>& states) {
        for (ControlState* state : states)
            if (T* found = state->As<T>()) return found;
        return nullptr;
    }
};

} // namespace Zorvan::Runtime
