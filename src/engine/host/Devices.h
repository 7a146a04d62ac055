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

/// Hands on what keyboard, mouse, fingers and gamepads do. The user interface comes first: a press on one of its
/// elements does not reach the game below, and neither does a key while something is typed.
class Devices {
public:
    /// Returns whether a key, a button or a stick has this name.
    static bool IsKnown(const std::string& name);
    void Take(const SDL_Event& event);
    /// Hands the game those mouse buttons that are still held when the window that caught them has closed. Call it once
    /// a frame.
    void PassOnHeldButtons();

    /// Whether the window has had the focus and another one has it now.
    bool HasLostFocus() const { return focus == Focus::Lost; }

private:
    enum class Focus { NeverHad, Held, Lost };

    Focus focus = Focus::NeverHad;
    Vec2 mouse = Vec2(0);
    /// The element on which each held mouse button was pressed, if it has kept the press from the game.
    std::map<int, Ptr<Node>> catchers;
    /// The fingers on the screen; a free place holds 0. The mouse is pointer 0, so the first finger is pointer 1.
    std::vector<std::int64_t> fingers;

    void TakeKey(const SDL_Event& event);
    void TakeMouseButton(const SDL_Event& event);
    void TakeFinger(const SDL_Event& event);
    void TakeGamepad(const SDL_Event& event);
    void TakeWindowEvent(const SDL_Event& event);
    int PointerOf(std::int64_t finger);
};

} // namespace Zorvan
