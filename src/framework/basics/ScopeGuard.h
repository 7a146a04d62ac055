#pragma once

#include <utility>

namespace Zorvan::Runtime {

/// Calls a function at the end of its scope, even if an exception is thrown:
///
///     ++depth;
///     const ScopeGuard leave([&] { --depth; });
template<class Action> class ScopeGuard {
public:
    explicit ScopeGuard(Action action) : action(std::move(action)) {}
    ~ScopeGuard() { action(); }
    ScopeGuard(const ScopeGuard&) = delete;
    ScopeGuard& operator=(const ScopeGuard&) = delete;

private:
    Action action;
};

} // namespace Zorvan::Runtime
