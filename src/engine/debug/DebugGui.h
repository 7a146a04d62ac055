#pragma once

#include <functional>
#include <string>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

/// Panels for developers, drawn on top of the game. A panel is a function that is called in every frame. To show its
/// controls, the panel calls functions such as Button, from top to bottom. The result of such a function tells whether
/// the developer has used the control.
class DebugGui {
public:
    /// Passes an event to the panels. Returns true if a panel has used the event. The game must then ignore the event.
    static bool Take(const SDL_Event& event);
    /// Draws the panels on top of the finished frame. Call it before Window::Present.
    static void Draw();
    /// Removes all panels and frees their resources. Call it before the window is closed.
    static void Close();

    /// Adds a panel, or replaces the panel with the same title.
    static void AddPanel(std::string title, std::function<void()> content);
    static void RemovePanel(const std::string& title);

    // The controls of a panel. Several controls may have the same text, and the text may be empty.

    static void Label(const std::string& text);
    static bool Button(const std::string& text);
    /// Shows a checkbox. Returns true if the developer has changed the value.
    static bool Toggle(const std::string& text, bool& value);
    static bool TextField(const std::string& text, std::string& value);
    static bool NumberField(const std::string& text, double& value);
    static bool TextArea(const std::string& text, std::string& value, float height);
    /// Puts all controls up to EndScrollArea into an area that scrolls. The height is in pixels.
    static void BeginScrollArea(const std::string& name, float height);
    static void EndScrollArea();
    /// Sets the colors of all controls that are added before the call of EndStyle.
    static void BeginStyle(const Color& textColor, const Color& background = {0.16f, 0.29f, 0.48f, 1});
    static void EndStyle();
    /// Puts the next control beside the last one instead of below it.
    static void StayInRow();
    /// Sets the width of the next control.
    static void SetNextWidth(float pixels);
};

} // namespace Zorvan
