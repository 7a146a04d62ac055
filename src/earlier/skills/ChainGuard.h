#pragma once

#include "engine/core/Assert.h"

namespace Zorvan::Game::Earlier {

/// Stops endless chains of spells, such as a hit that triggers a spell whose hit triggers the first one again. An event
/// handler that plays a spell begins with these lines:
///
///     const ChainGuard guard(isPlaying);
///     if (!guard) return;
class ChainGuard {
public:
    /// How many handlers may trigger each other in one chain of calls.
    static constexpr int MaxDepth = 32;

    /// `isPlaying` is a member of the object that plays the spell. That object must outlive the guard.
    explicit ChainGuard(bool& isPlaying) : flag(isPlaying || depth >= MaxDepth ? nullptr : &isPlaying) {
        if (!flag) return;
        *flag = true;
        ++depth;
    }
    ~ChainGuard() {
        if (!flag) return;
        ZORVAN_ASSERT(*flag && depth > 0);
        *flag = false;
        --depth;
    }
    ChainGuard(const ChainGuard&) = delete;
    ChainGuard& operator=(const ChainGuard&) = delete;

    /// Returns whether the spell may play. False if the object that created the guard is already playing a spell, or if
    /// the chain has reached MaxDepth.
    explicit operator bool() const { return flag != nullptr; }

private:
    static inline int depth = 0;
    bool* flag;
};

} // namespace Zorvan::Game::Earlier
