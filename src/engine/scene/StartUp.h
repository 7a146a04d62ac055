#pragma once

#include <functional>

namespace Zorvan {

/// Functions that modules run once on the main thread when the program starts. A module adds one with a global
/// constant: `const bool isHooked = StartUp::Add(StartUp::Moment::BeforeFirstScene, &MakeHub);`
class StartUp {
public:
    enum class Moment { BeforeFirstScene, AfterFirstScene };

    static bool Add(Moment moment, std::function<void()> step);
    /// Calls the functions that were added for the given moment. If one throws, logs the error and calls the next one.
    static void Run(Moment moment);
};

} // namespace Zorvan
