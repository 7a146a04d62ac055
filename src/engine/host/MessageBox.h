#pragma once

#include <string>

namespace Zorvan {

/// Shows a complaint in a small window of the desktop and waits until it is closed. It works before the game has a
/// window of its own, and does nothing where there is no display.
void ShowMessageBox(const std::string& text);

} // namespace Zorvan
