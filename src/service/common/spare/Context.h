#pragma once

#include <memory>

namespace Quorlimend::Utils {

class IState;

/// The interface of a state machine, which updates one IState at a time. The game never uses this interface.
class IContext {
public:
    virtual ~IContext() = default;
    virtual std::shared_ptr<IState> GetState() const = 0;
    virtual void SetState(std::shared_ptr<IState> value) = 0;
    virtual void Update() = 0;
};

/// The interface of a state. The state machine (an IContext) calls its Start, Update and End. The game never uses this
/// interface.
class IState {
public:
    virtual ~IState() = default;
    virtual IContext* GetContext() const = 0;
    virtual void SetContext(IContext* value) = 0;
    /// Called before each Update. Return true to skip that Update.
    virtual bool Request() = 0;
    virtual void Start() = 0;
    virtual void Update() = 0;
    virtual void End() = 0;
};

/// A state machine with one current state or none. The game never uses this class.
class Context : public IContext {
public:
    /// Removes the pointer to this Context from the current state. The state's End is not called.
    ~Context() override {
        if (state && state->GetContext() == this) state->SetContext(nullptr);
    }
    std::shared_ptr<IState> GetState() const override { return state; }
    /// Ends the current state and starts the given state. Pass null to end the current state only. Does nothing if the
    /// given state is the current one already.
    void SetState(std::shared_ptr<IState> value) override;
    void Update() override;

private:
    std::shared_ptr<IState> state;
};

/// The base class of states for a Context. Subclasses override Start, Update and End as needed.
class State : public IState {
public:
    /// Returns the state machine that runs this state now, or null.
    IContext* GetContext() const final { return context; }
    void SetContext(IContext* value) final { context = value; }
    bool Request() final { return false; }
    void Start() override {}
    void Update() override {}
    void End() override {}

private:
    IContext* context = nullptr;
};

} // namespace Quorlimend::Utils
