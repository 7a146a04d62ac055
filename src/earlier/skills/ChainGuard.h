#pragma once

namespace Zorvan::Game::Earlier {

/// Keeps a spell that hits or heals from setting itself off without end. Whatever plays in answer to an event holds one
/// while it plays, and ignores the event when it is refused:
///
///     const ChainGuard guard(isPlaying);
///     if (!guard) return;
class ChainGuard {
public:
    /// How many different players may set each other off in one chain of calls.
    static constexpr int MaxDepth = 32;

    /// The flag belongs to the player, and must outlive the guard.
    explicit ChainGuard(bool& isPlaying) : flag(isPlaying || depth >= MaxDepth ? nullptr : &isPlaying) {
        if (!flag) return;
        *flag = true;
        ++depth;
    }
    ~ChainGuard() {
        if (!flag) return;
        *flag = false;
        --depth;
    }
    ChainGuard(const ChainGuard&) = delete;
    ChainGuard& operator=(const ChainGuard&) = delete;

    /// Returns whether its holder may play.
    explicit operator bool() const { return flag != nullptr; }

private:
    static inline int depth = 0;
    bool* flag;
};

} // namespace Zorvan::Game::Earlier
