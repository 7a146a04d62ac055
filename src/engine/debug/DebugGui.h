#pragma once

#include <functional>
#include <string>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

/// Plain panels for those who make the game, drawn over everything. A panel is a function that is called in every frame
/// and names what stands in it, from top to bottom; what the developer does there comes back as a result.
class DebugGui {
public:
    /// Lets the panels have an event. Returns true if it was meant for them and not for the game.
    static bool Take(const SDL_Event& event);
    /// Draws the panels over the finished frame, before that is presented.
    static void Draw();
    /// Frees everything. It is called before the window is closed.
    static void Close();

    /// Adds a panel. It takes the place of one with the same title.
    static void AddPanel(std::string title, std::function<void()> content);
    static void RemovePanel(const std::string& title);

    // What a panel may hold. Several controls may have the same text, or none.

    static void Label(const std::string& text);
    static bool Button(const std::string& text);
    /// Shows a box to tick. Returns true if the value was changed.
    static bool Toggle(const std::string& text, bool& value);
    static bool TextField(const std::string& text, std::string& value);
    static bool NumberField(const std::string& text, double& value);
    static bool TextArea(const std::string& text, std::string& value, float height);
    /// What stands between the two calls can be scrolled.
    static void BeginScrollArea(const std::string& name, float height);
    static void EndScrollArea();
    /// What stands between the two calls has these colors.
    static void BeginStyle(const Color& textColor, const Color& background = {0.16f, 0.29f, 0.48f, 1});
    static void EndStyle();
    /// What follows stands beside the last control and not below it.
    static void StayInRow();
    /// The field that follows is so many pixels wide.
    static void SetNextWidth(float pixels);
};

} // namespace Zorvan
