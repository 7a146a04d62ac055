#pragma once

#include <functional>
#include <string>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

class Picture;

/// The window of the game and its connection to the graphics card. The window can also be opened offscreen, so that
/// nobody sees it. All positions on the screen are in pixels from the lower left corner.
class Window {
public:
    struct Options {
        std::string title = "Zorvan";
        Int2 size = Int2(1280, 720);
        bool isOffscreen = false;
    };

    /// Opens the window. May be called only once. Throws if there is no display or no graphics driver.
    static void Open(const Options& options);
    /// Closes the window at the end of the program. After that, nothing can be drawn.
    static void Close();
    static bool IsOpen();
    static bool IsMinimized();
    /// Returns true if the window fills the desktop.
    static bool IsMaximized();
    /// Maximises the window or restores its previous size. Does nothing if it is offscreen.
    static void SetMaximized(bool value);
    /// Returns the refresh rate of the display in frames per second, or 0 if it is unknown.
    static int GetDisplayRate();
    /// Returns true if the environment variables name a display on which a window can be shown.
    static bool HasDisplay();

    /// Returns the size of the screen, which is the inside of the window, in pixels. Can be read and set before the
    /// window is open.
    static Int2 GetSize();
    static void SetSize(Int2 value);

    /// Sets the picture of the mouse pointer. The upper left corner of the picture is the point that the player clicks
    /// with.
    static void SetPointer(const Picture& picture);

    /// Sets the function that PollEvents calls with each event from SDL.
    static void SetEventHandler(std::function<void(const SDL_Event&)> handler);
    /// Calls the event handler with all events since the last call.
    static void PollEvents();

    /// Makes the screen the target of everything that is drawn next.
    static void BindScreen();
    /// Shows the frame that was drawn.
    static void Present();
    /// Returns the frame that was drawn. Call it before Present.
    static Picture ReadPicture();
    /// Writes the frame that was drawn to a PNG file. Throws if the file cannot be written.
    static void SavePicture(const std::string& file);
};

} // namespace Zorvan
