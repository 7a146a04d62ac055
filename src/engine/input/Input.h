#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

template<class R> class RecordBuilder;

/// The keys and sticks that control an axis of the game. Keys set it to -1 or 1, and sticks to values in between.
struct AxisKeys {
    std::vector<std::string> negative, positive, sticks;
    static void Describe(RecordBuilder<AxisKeys>& record);
};

/// Maps the names of the game's buttons and axes to the keys and sticks that control them.
struct KeyBindings {
    std::map<std::string, std::vector<std::string>> buttons;
    std::map<std::string, AxisKeys> axes;
    static void Describe(RecordBuilder<KeyBindings>& record);
};

/// The state of keyboard, mouse and gamepad. The game asks for its own buttons and axes by name, such as "Fire0" or
/// "Horizontal".
///
/// Call Press, Release and Tilt only between two frames or in a hook at FrameLoop::Moment::Input. The name of a key is
/// what is printed on it ("W", "Up", "Space", "1"). The buttons of the mouse are "Mouse Left", "Mouse Middle" and
/// "Mouse Right". The names of a gamepad's buttons and sticks begin with "Pad". The file assets/input.json binds keys,
/// buttons and sticks to the buttons and axes of the game. Each key is also a button with its own name. Tests can press
/// a button of the game directly by its name.
class Input {
public:
    // Functions for the game.

    /// Returns true if the button has gone down in this frame.
    static bool WentDown(std::string_view button);
    /// Returns true if the button has gone up in this frame. A button that is pressed and released between two frames
    /// goes down in the next frame and up in the one after it.
    static bool WentUp(std::string_view button);
    static bool IsDown(std::string_view button);
    /// Returns the position of an axis, from -1 (left or down) to 1 (right or up). Keys take precedence over sticks.
    static float GetAxis(std::string_view axis);

    // Functions that report input. The class Devices calls them, and so do tests.

    static void Press(std::string_view key);
    static void Release(std::string_view key);
    static void Tilt(std::string_view stick, float value);
    /// Releases all keys and sticks, as when the window loses the keyboard focus.
    static void ReleaseAll();

    static void SetBindings(KeyBindings bindings);
    /// Reads the bindings from a file. If the file has an error, logs it and keeps the present bindings. If `isKnown`
    /// is not null, also logs each name of a key or stick for which `isKnown` returns false.
    static void LoadBindings(const std::string& file, bool (*isKnown)(const std::string& name) = nullptr);
};

} // namespace Zorvan
