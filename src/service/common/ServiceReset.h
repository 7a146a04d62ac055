#pragma once

#include <functional>

namespace Zorvan {

/// Lets a test start the service layer several times in one process. Every class that keeps global state adds a step
/// that resets it:
///
///     ZORVAN_AT_START(ServiceReset::Add([] { instance.reset(); }));
///
/// The game itself never resets. Main thread only.
class ServiceReset {
public:
    /// Adds a step that Run calls. Steps run in no particular order and must not depend on each other. Always returns
    /// true, so that the call can initialise a global variable.
    static bool Add(std::function<void()> step);

    /// Runs the steps that were passed to Add. They reset the data that the service layer holds in memory. Files and
    /// the overrides of ServiceSettings are kept. Call this after the scenes were cleared.
    static void Run();
    /// Calls Run, and then repeats the StartUp steps with which the program begins.
    static void Restart();
};

} // namespace Zorvan
