#pragma once

#include <functional>

namespace Zorvan {

/// Steps that a module wants to run as the program begins, once and on the main thread. It signs up while its globals
/// are made: `const bool isHooked = StartUp::Add(StartUp::Moment::BeforeFirstScene, &MakeHub);`
class StartUp {
public:
    enum class Moment { BeforeFirstScene, AfterFirstScene };

    static bool Add(Moment moment, std::function<void()> step);
    /// Whoever starts the program calls this at each moment. What a step throws is logged, and the next one runs.
    static void Run(Moment moment);
};

} // namespace Zorvan
