#pragma once

#include <functional>
#include <stdexcept>
#include <string>

namespace Zorvan::Game {

/// Something that the game should have done by now has not happened.
class Stuck : public std::runtime_error {
public:
    using runtime_error::runtime_error;
};

/// Lets the frames of either game pass, and waits for what should happen in them.
class Traveller {
public:
    /// Seconds, for all who play by themselves.
    static inline float FrameLength = 1.0f / 30;

    /// Is called after each frame, for whoever films or measures.
    std::function<void()> afterFrame;
    /// Gives each frame its whole length in real time, as a server needs to answer in time.
    bool keepsRealTime = false;

    void Step();
    void Wait(float seconds);
    /// Asks before every frame, and throws Stuck after so many seconds.
    void WaitUntil(const std::string& what, const std::function<bool()>& isSo, float seconds = 30);
    /// Presses a control as soon as that is possible.
    void Press(const std::string& route);
};

} // namespace Zorvan::Game
