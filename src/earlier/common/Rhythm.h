#pragma once

#include <algorithm>

#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

/// Lets a routine repeat an action a fixed number of times per second, whatever the frame rate. Each wait is counted
/// from the time at which the last repetition was due, not from the frame in which it ran.
class Rhythm {
public:
    /// Returns a wait that ends when the next repetition is due. This is `seconds` after the time at which the previous
    /// repetition was due.
    Wait Next(double seconds) {
        // If a long frame has lasted beyond several repetitions, the missed ones are skipped.
        due = std::max(due + seconds, Time::GetNow());
        return Seconds(due - Time::GetNow());
    }

private:
    double due = Time::GetNow();
};

} // namespace Zorvan::Game::Earlier
