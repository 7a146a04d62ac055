#pragma once

#include <functional>

namespace Zorvan {

/// Lets a test start the service layer several times in one process. Every class that keeps state for the whole run
/// signs up a step that forgets it:
///
///     ZORVAN_AT_START(ServiceReset::Add([] { instance.reset(); }));
///
/// The game itself never resets. Main thread only.
class ServiceReset {
public:
    /// Returns true, so that a global can call it. Steps run in no particular order and must not rely on each other.
    static bool Add(std::function<void()> step);

    /// Forgets what the service layer holds in memory. Files and the overrides of the settings stay. Call it after the
    /// scenes were cleared.
    static void Run();
    /// Resets, then runs the start-up steps that the program runs around its first scene.
    static void Restart();
};

} // namespace Zorvan
