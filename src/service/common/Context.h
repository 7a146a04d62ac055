#pragma once

#include <memory>

namespace Quorlimend::Utils {

class IState;

/// Has one IState at a time and updates it. Context is the usual implementation.
class IContext {
public:
    virtual ~IContext() = default;
    virtual std::shared_ptr<IState> GetState() const = 0;
    virtual void SetState(std::shared_ptr<IState> value) = 0;
    virtual void Update() = 0;
};

/// One state of an IContext, which starts it, updates it and ends it.
class IState {
public:
    virtual ~IState() = default;
    virtual IContext* GetContext() const = 0;
    virtual void SetContext(IContext* value) = 0;
    /// While it answers yes, the state is not updated.
    virtual bool Request() = 0;
    virtual void Start() = 0;
    virtual void Update() = 0;
    virtual void End() = 0;
};

/// Has one state at a time, or none, and updates it when its owner says so.
class Context : public IContext {
public:
    /// The state may outlive its context; it does not end by that.
    ~Context() override {
        if (state && state->GetContext() == this) state->SetContext(nullptr);
    }
    std::shared_ptr<IState> GetState() const override { return state; }
    /// Ends the old state and starts the new one, which then is the current one already. Setting the current state
    /// again does nothing.
    void SetState(std::shared_ptr<IState> value) override;
    void Update() override;

private:
    std::shared_ptr<IState> state;
};

/// A state that does nothing; subclasses say what happens at its start, its updates and its end.
class State : public IState {
public:
    /// Returns the context whose current state this is, or null.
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
