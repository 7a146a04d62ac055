#pragma once

#include <string>
#include <vector>

#include "framework/actors/ActorComponent.h"

namespace Zorvan::Runtime {

class ControlStateQueue;

/// An action of a character, such as an attack or a dash. Subclasses start it in Execute. While it runs, no other state
/// in the queue can start. It runs for executeDuration or until Detach is called.
class ControlState : public PlainObject {
    ZORVAN_CLASS(ControlState, PlainObject)
public:
    /// How long the state runs, in seconds of game time. If it is at most 0.01, the state runs until Detach is called.
    float executeDuration = 0;
    /// How long the state may wait in the queue, in seconds of game time. If it is at most 0.01, the state does not
    /// wait.
    float expireDuration = 0;

    /// Returns the hash of the name. Animators identify their states by the same hash.
    int GetKey() const { return stateKey; }
    const std::string& GetName() const { return stateName; }
    void SetName(std::string value);

    virtual ControlStateQueue* GetQueue() const { return stateQueue; }
    virtual void SetQueue(ControlStateQueue* value) { stateQueue = value; }

    /// Starts the action. Returns true if it has begun.
    virtual bool Execute() { return true; }
    /// Returns true if the state can run now, because no other state is running.
    virtual bool CanExecute() const;
    /// Returns true if the state waits in the queue when it cannot run at once.
    virtual bool CanCache() const { return expireDuration > 0.01f; }
    /// Adds the state to the queue's running states. Returns false if it is running already.
    virtual bool AttachQueue();
    /// Removes the state from the queue's running and waiting states. Returns true if it was running.
    virtual bool DetachQueue();

    /// Marks the state as running for executeDuration. Returns false if it is running already.
    bool Attach();
    /// Ends the state before executeDuration is over. Returns true if it was running.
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

/// Runs the actions of a character one after the other. A pushed state runs at once if no other state is running.
/// Otherwise it waits for at most its expireDuration. The owner must call Update once per frame. The timers run on the
/// owner, so they pause with the game and end with the owner's node.
class ControlStateQueue : public PlainObject {
    ZORVAN_CLASS(ControlStateQueue, PlainObject)
public:
    std::vector<ControlState*> currentStateList; ///< The running states, from the oldest to the newest.
    std::vector<ControlState*> nextStateList;    ///< The waiting states, from the oldest to the newest.

    virtual void Construct(ActorComponent& owner) { ownerComponent = &owner; }
    const Ptr<ActorComponent>& GetOwner() const { return ownerComponent; }

    /// Returns the first running state of the class T, or null if there is none.
    template<class T> T* GetCurrentState() const { return Find<T>(currentStateList); }
    /// Returns the first waiting state of the class T, or null if there is none.
    template<class T> T* GetNextState() const { return Find<T>(nextStateList); }

    /// Runs a state or lets it wait. Returns true if it has begun to run.
    bool Push(ControlState& state);
    /// Runs the first waiting state if it can run now. If it cannot, the later ones wait, too.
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
