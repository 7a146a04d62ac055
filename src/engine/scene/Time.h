#pragma once

#include <cstdint>

namespace Zorvan {

/// The clocks of the game. Time stands still within a frame; a new scale acts from the next one. Whoever drives the
/// frames says how long they are, so tests and replays run on a time of their own.
class Time {
public:
    /// Returns the length of the frame in game time, or inside a physics step that of the step.
    static float GetDelta() { return inPhysicsStep ? StepLength : delta; }
    /// Returns the length of the frame in real time, which goes on while the game is paused.
    static float GetUnscaledDelta() { return inPhysicsStep ? StepLength : unscaledDelta; }
    /// Returns the game time since the start.
    static double GetNow() { return now; }
    /// Returns the real time since the start.
    static double GetRealNow() { return realNow; }
    /// Adds real time that no frame stands for: the rest of a frame that was cut short, or a while out of sight.
    static void PassRealTime(double seconds) { realNow += seconds; }
    static std::uint64_t GetFrame() { return frame; }

    /// Returns the pace of game time: 0 while the game is paused, and 1 as a rule.
    static float GetScale() { return scale; }
    static void SetScale(float value) { scale = value < 0 ? 0 : value; }

    /// Returns the frames a second that the main loop aims at, or 0 if that is left to the display.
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
