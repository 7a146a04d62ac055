#pragma once

#include <functional>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

/// The running program: it opens the window, finds the content and steps one frame after the other.
class Host {
public:
    struct Options {
        Int2 size = Int2(1280, 720);
        /// Draws into an unseen picture, in silence, and lets no frame wait for the clock.
        bool isOffscreen = false;
        /// Goes on while another window has the focus.
        bool runsInBackground = false;
    };

    /// Makes the program ready. Throws if no window can be opened.
    static void Start(const Options& options);
    /// Runs one frame after the other until the game or the player ends that.
    static void Run(const std::function<void()>& beforeEachFrame = {});
    /// Runs one frame of so many seconds, and shows it on the screen.
    static void Step(float seconds);
    /// Runs the frame that follows when so many real seconds have passed. Only the real clock counts those beyond the
    /// longest frame. While the window is minimised or has lost the focus, the game stands still instead: it only takes
    /// what other threads have posted, and is drawn if it can be seen.
    static void StepAfter(double passed);
    /// Hands on what the window reports.
    static void Take(const SDL_Event& event);
    /// Frees everything, while the window is still there.
    static void Stop();

    /// Finds the content: that of the game first, then the pictures, sounds and music that are installed beside it.
    static void FindContent();

    /// A frame that took longer than this many seconds counts as this long: after a halt the game goes on where it was,
    /// and no shot moves so far at once that it passes through its target.
    static constexpr float LongestFrame = 1.0f / 15;
};

} // namespace Zorvan
