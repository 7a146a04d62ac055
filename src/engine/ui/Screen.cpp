/*
 * Keeps the safe area and the orientation as optional values shared by the whole program. While
 * one is empty, it is derived from the window's size at each call.
 */
#include "engine/ui/Screen.h"

#include "engine/render/Window.h"

namespace Zorvan {

namespace {

std::optional<Rect> safeArea;
std::optional<ScreenOrientation> orientation;

} // namespace

Vec2 Screen::GetSize() { return Vec2(Window::GetSize()); }

Rect Screen::GetSafeArea() {
    const Vec2 size = GetSize();
    return safeArea.value_or(Rect{0, 0, size.x, size.y});
}

// Passing std::nullopt brings back the whole window.
void Screen::SetSafeArea(std::optional<Rect> value) { safeArea = value; }

ScreenOrientation Screen::GetOrientation() {
    const Vec2 size = GetSize();
    return orientation.value_or(size.x > size.y ? ScreenOrientation::LandscapeLeft : ScreenOrientation::Portrait);
}

void Screen::SetOrientation(std::optional<ScreenOrientation> value) { orientation = value; }

} // namespace Zorvan
