#pragma once

#include <functional>

#include "service/common/Inject.h"

namespace Quorlimend::Utils {

/// The interface for running actions on the main thread or on a background thread. Loom implements it.
class ILoom {
public:
    virtual ~ILoom() = default;
    /// Runs the action on the main thread after delayTime seconds of game time, or in the next frame if delayTime is 0.
    virtual void RunOnMainThread(std::function<void()> action, float delayTime) = 0;
    virtual void RunAsyncThread(std::function<void()> action) = 0;
};

/// Forwards each call to the ILoom that Inject has installed. Does nothing if none is installed. The game never uses
/// this class.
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
