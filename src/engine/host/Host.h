#pragma once

#include <functional>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

/// Runs the program: finds the content, opens the window and runs the main loop.
class Host {
public:
    struct Options {
        Int2 size = Int2(1280, 720);
        /// If true, the window is hidden and there is no sound.
        bool isOffscreen = false;
        /// If false, the game pauses while another window has the keyboard focus.
        bool runsInBackground = false;
    };

    /// Finds the content and opens window, sound and input. Throws if no window can be opened.
    static void Start(const Options& options);
    /// Runs the main loop until the game quits or the player closes the window.
    static void Run(const std::function<void()>& beforeEachFrame = {});
    /// Runs one frame that lasts the given seconds of game time, and shows it on the screen.
    static void Step(float seconds);
    /// Runs one frame. `passed` is the real time since the last frame, in seconds. Game time advances by LongestFrame
    /// at most. The game is paused while the window is minimised. Unless Options::runsInBackground is true, it is also
    /// paused while the window has lost the keyboard focus. A paused frame only handles events and what other threads
    /// have posted, and is drawn unless the window is minimised.
    static void StepAfter(double passed);
    /// Passes an event of the window to the panels for developers or to the game.
    static void Take(const SDL_Event& event);
    /// Ends all scenes, frees all resources and closes the window.
    static void Stop();

    /// Adds the content folders to Assets: first the game's own, then those of pictures, sounds and music that are
    /// installed on the system. Then loads the list of scenes.
    static void FindContent();

    /// The largest number of seconds by which one frame advances game time. Without this limit, shots could pass
    /// through their targets in a long frame.
    static constexpr float LongestFrame = 1.0f / 15;
};

} // namespace Zorvan
