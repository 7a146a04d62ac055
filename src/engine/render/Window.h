#pragma once

#include <functional>
#include <string>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

class Picture;

/// The window that shows the game, with the graphics card behind it. On a machine without a display it is an unseen
/// picture of the same size. All places on the screen are pixels from the lower left corner.
class Window {
public:
    struct Options {
        std::string title = "Zorvan";
        Int2 size = Int2(1280, 720);
        bool isOffscreen = false;
        bool isFullscreen = false;
    };

    /// Opens the window, once in the life of the program. Throws an error that says why if there is no display or no
    /// graphics driver.
    static void Open(const Options& options);
    /// Closes the window at the end of the program. Nothing can be drawn any more.
    static void Close();
    static bool IsOpen();
    static bool IsMinimized();
    /// Returns true if the window fills the desktop.
    static bool IsMaximized();
    /// Lets the window fill the desktop, or gives it back its size. One that nobody sees stays as it is.
    static void SetMaximized(bool value);
    /// Returns the pictures a second that the window's display shows, or 0 if it does not tell.
    static int GetDisplayRate();
    /// Returns true if a window could be shown on this machine.
    static bool HasDisplay();

    /// Returns the size of the screen in pixels. It can be asked, and set, before there is a window.
    static Int2 GetSize();
    static void SetSize(Int2 value);

    /// Sets what the mouse pointer looks like over the window. It points with the upper left corner of the picture.
    static void SetPointer(const Picture& picture);

    /// Sets who hears everything that SDL reports: keys, mouse, fingers, gamepads, the wish to close.
    static void SetEventHandler(std::function<void(const SDL_Event&)> handler);
    /// Passes on what has happened since the last call.
    static void PollEvents();

    /// Lets all that is drawn from here on go to the screen.
    static void BindScreen();
    /// Shows the frame that was drawn.
    static void Present();
    /// Returns what the screen shows, before it is presented.
    static Picture ReadPicture();
    /// Saves what the screen shows. Throws if the file cannot be written.
    static void SavePicture(const std::string& file);
};

} // namespace Zorvan
