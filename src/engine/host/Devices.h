#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Math.h"

union SDL_Event;

namespace Zorvan {

/// Hands on what keyboard, mouse, fingers and gamepads do. The user interface comes first: a press on one of its
/// elements does not reach the game below, and neither does a key while something is typed.
class Devices {
public:
    void Take(const SDL_Event& event);

private:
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
