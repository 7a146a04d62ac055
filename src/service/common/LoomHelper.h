#pragma once

#include <functional>

#include "service/common/Inject.h"

namespace Quorlimend::Utils {

/// Moves work between threads, for code that does not know the dispatcher itself.
class ILoom {
public:
    virtual ~ILoom() = default;
    /// After so many seconds of game time; 0 is the next frame.
    virtual void RunOnMainThread(std::function<void()> action, float delayTime) = 0;
    virtual void RunAsyncThread(std::function<void()> action) = 0;
};

/// Hands everything on to the dispatcher that was injected, and does nothing without one.
class LoomHelper final : public ILoom, public Common::Inject<ILoom*> {
public:
    void RunOnMainThread(std::function<void()> action, float delayTime) override {
        if (loom) loom->RunOnMainThread(std::move(action), delayTime);
    }
    void RunAsyncThread(std::function<void()> action) override {
        if (loom) loom->RunAsyncThread(std::move(action));
    }
    void Inject(ILoom* t) override { loom = t; }

private:
    ILoom* loom = nullptr;
};

} // namespace Quorlimend::Utils
