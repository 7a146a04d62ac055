#pragma once

#include <cstdint>

namespace Zorvan {

/// The clocks of the game. All times are in seconds. The clocks stand still during a frame, and a new scale takes
/// effect in the next frame. The caller of FrameLoop::Step sets the length of each frame, so that tests and replays can
/// use the same lengths again.
class Time {
public:
    /// Returns the length of the frame in game time. During a physics step, returns the length of the step.
    static float GetDelta() { return inPhysicsStep ? StepLength : delta; }
    /// Returns the length of the frame in real time, which goes on while the game is paused. During a physics step,
    /// returns the length of the step.
    static float GetUnscaledDelta() { return inPhysicsStep ? StepLength : unscaledDelta; }
    /// Returns the game time since the program started.
    static double GetNow() { return now; }
    /// Returns the real time since the program started. It goes on while the game is paused.
    static double GetRealNow() { return realNow; }
    /// Adds real time that passed outside of the frames, for example while the window was minimized.
    static void PassRealTime(double seconds) { realNow += seconds; }
    static std::uint64_t GetFrame() { return frame; }

    /// Returns the speed of game time: 1 is normal, and 0 means that the game is paused.
    static float GetScale() { return scale; }
    static void SetScale(float value) { scale = value < 0 ? 0 : value; }

    /// Returns how many frames per second the main loop aims at. If it is 0, the display decides.
    static int GetTargetFrameRate() { return targetFrameRate; }
    static void SetTargetFrameRate(int value) { targetFrameRate = value; }

    static constexpr float StepLength = 0.02f;

private:
    friend class FrameLoop;
    static inline float delta = 0, unscaledDelta = 0, scale = 1;
    static inline double now = 0, realNow = 0;
    static inline std::uint64_t frame = 0;
    static inline int targetFrameRate = 0;
    static inline bool inPhysicsStep = false;
};

} // namespace Zorvan
