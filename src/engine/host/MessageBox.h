#pragma once

#include <string>

namespace Zorvan {

/// Allows ShowMessageBox to open windows. Call this only if a user is there to close them. A test or a run without a
/// window would wait forever.
void AllowMessageBoxes();

/// Shows an error message in a window of its own and waits until the user closes it. Works without the game's window.
/// Does nothing if message boxes are not allowed, or if there is no display.
void ShowMessageBox(const std::string& text);

} // namespace Zorvan
