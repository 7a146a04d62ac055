#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

union SDL_Event;

namespace Zorvan {

class Node;

/// Passes the events of keyboard, mouse, touch screen and gamepads to the user interface and to Input. Input does not
/// get a mouse button that is pressed on an element of the user interface, a key that the user interface has used, or
/// any key that is pressed while a text field has the keyboard focus.
class Devices {
public:
    /// Returns true if a key, a mouse button or a part of a gamepad has this name.
    static bool IsKnown(const std::string& name);
    void Take(const SDL_Event& event);
    /// Call this once per frame. If a mouse button is still held, but the user interface element on which it was
    /// pressed has disappeared, Input gets the press as soon as the mouse is over no other element.
    void PassOnHeldButtons();

    /// Returns true if the window had the keyboard focus and has lost it.
    bool HasLostFocus() const { return focus == Focus::Lost; }

private:
    enum class Focus { NeverHad, Held, Lost };

    Focus focus = Focus::NeverHad;
    Vec2 mouse = Vec2(0);
    /// Maps each held mouse button to the element that caught the press. Buttons that were passed to Input have no
    /// entry.
    std::map<int, Ptr<Node>> catchers;
    /// Contains the id plus 1 of each finger on the screen. Entries that are 0 are free. The finger at index 0 is
    /// pointer 1 of the user interface, because the mouse is pointer 0.
    std::vector<std::int64_t> fingers;

    void TakeKey(const SDL_Event& event);
    void TakeMouseButton(const SDL_Event& event);
    void TakeFinger(const SDL_Event& event);
    void TakeGamepad(const SDL_Event& event);
    void TakeWindowEvent(const SDL_Event& event);
    int PointerOf(std::int64_t finger);
};

} // namespace Zorvan
