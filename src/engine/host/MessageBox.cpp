/*
 * Shows error boxes through SDL, but only once AllowMessageBoxes has been called; until then
 * ShowMessageBox returns at once.
 */
#include "engine/host/MessageBox.h"

#include <SDL.h>

#include "engine/render/Window.h"

namespace Zorvan {

namespace {

bool isAllowed = false;

} // namespace

void AllowMessageBoxes() { isAllowed = true; }

void ShowMessageBox(const std::string& text) {
    if (!isAllowed) return;
    SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, Window::Options().title.c_str(), text.c_str(), nullptr);
}

} // namespace Zorvan
