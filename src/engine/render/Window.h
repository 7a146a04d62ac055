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

    /// Once in the life of the program. Throws an error that says why when there is no display or no graphics driver.
    static void Open(const Options& options);
    /// At its end; nothing can be drawn any more.
    static void Close();
    static bool IsOpen();
    static bool IsOffscreen();
    static bool IsMinimized();
    /// A maximised window fills the desktop. Both do nothing to one that nobody sees.
    static bool IsMaximized();
    static void SetMaximized(bool value);
    /// Pictures a second that the window's display shows; 0 when it does not tell.
    static int GetDisplayRate();
    /// Whether a window could be shown on this machine.
    static bool HasDisplay();

    /// The size of the screen in pixels. It can be asked, and set, before there is a window.
    static Int2 GetSize();
    static void SetSize(Int2 value);

    /// What the mouse pointer looks like over the window. It points with the upper left corner of the picture.
    static void SetPointer(const Picture& picture);

    /// Hears everything that SDL reports: keys, mouse, fingers, gamepads, the wish to close.
    static void SetEventHandler(std::function<void(const SDL_Event&)> handler);
    /// Passes on what has happened since the last call.
    static void PollEvents();

    /// Lets all that is drawn from here on go to the screen.
    static void BindScreen();
    /// Shows the frame that was drawn.
    static void Present();
    /// What the screen shows, before it is presented.
    static Picture ReadPicture();
    /// Throws when the file cannot be written.
    static void SavePicture(const std::string& file);
};

} // namespace Zorvan
