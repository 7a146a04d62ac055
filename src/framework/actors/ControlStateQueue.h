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
    /// The hash of the name, as animators use it for their states.
    int GetKey() const { return stateKey; }
    const std::string& GetName() const { return stateName; }
    void SetName(std::string value);
    /// Seconds of game time for which it holds the queue. Up to 0.01 means: until it is released.
    float GetDuration() const { return executeDuration; }
    void SetDuration(float value) { executeDuration = value; }
    /// Seconds for which it may wait for its turn. Up to 0.01 means: not at all.
    void SetExpire(float value) { expireDuration = value; }

    virtual ControlStateQueue* GetQueue() const { return stateQueue; }
    virtual void SetQueue(ControlStateQueue* value) { stateQueue = value; }

    /// Starts the action and says whether it has begun.
    virtual bool Execute() { return true; }
    /// Whether it may run now: when nothing else does.
    virtual bool CanExecute() const;
    /// Whether it waits when it may not run now.
    virtual bool CanCache() const { return expireDuration > 0.01f; }
    /// Enters the list of what runs, and leaves both lists. True when the list of what runs has changed.
    virtual bool AttachQueue();
    virtual bool DetachQueue();

    /// Holds the queue, and lets it go before the time is over.
    bool Attach();
    bool Detach();

private:
    friend class ControlStateQueue;

    int stateKey = 0;
    std::string stateName;
    RoutineHandle holdTimer;
    float executeDuration = 0, expireDuration = 0;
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
    virtual void Construct(ActorComponent& owner) { ownerComponent = &owner; }
    const Ptr<ActorComponent>& GetOwner() const { return ownerComponent; }

    /// What holds the queue, and what waits, the oldest first.
    std::vector<ControlState*>& GetCurrentStates() { return currentStateList; }
    std::vector<ControlState*>& GetNextStates() { return nextStateList; }
    /// The first one of a class.
    template<class T> T* GetCurrentState() const { return Find<T>(currentStateList); }
    template<class T> T* GetNextState() const { return Find<T>(nextStateList); }

    /// True when the state has begun to run.
    bool Push(ControlState& state);
    /// Runs the first one that waits when it may run now; those behind it have to wait for it.
    void Update();
    virtual void Clear();

private:
    Ptr<ActorComponent> ownerComponent;
    std::vector<ControlState*> currentStateList, nextStateList;

    static bool Run(ControlState& state);
    template<class T> static T* Find(const std::vector<ControlState*>& states) {
        for (ControlState* state : states)
            if (T* found = state->As<T>()) return found;
        return nullptr;
    }
};

} // namespace Zorvan::Runtime
