#pragma once

#include <algorithm>

#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"

namespace Zorvan::Game::Earlier {

/// Spaces what a routine does again and again. Each wait counts from the moment at which the last one was due, not from
/// the frame that noticed it, so that as much happens in a second at any frame rate.
class Rhythm {
public:
    Wait Next(double seconds) {
        // What a long frame has swallowed is not made up for.
        due = std::max(due + seconds, Time::GetNow());
        return Seconds(due - Time::GetNow());
    }

private:
    double due = Time::GetNow();
};

} // namespace Zorvan::Game::Earlier
