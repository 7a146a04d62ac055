#pragma once

#include <string>

namespace Zorvan {

/// Shows an error message in a window of its own and waits until the user closes it. Works before the game's window is
/// open. Does nothing if there is no display.
void ShowMessageBox(const std::string& text);

} // namespace Zorvan
