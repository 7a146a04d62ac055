#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Math.h"

namespace Zorvan {

template<class R> class RecordBuilder;

/// The keys that push an axis of the game to its ends, and the sticks that move it in between.
struct AxisKeys {
    std::vector<std::string> negative, positive, sticks;
    static void Describe(RecordBuilder<AxisKeys>& record);
};

/// Which keys stand for the buttons and axes of the game.
struct KeyBindings {
    std::map<std::string, std::vector<std::string>> buttons;
    std::map<std::string, AxisKeys> axes;
    static void Describe(RecordBuilder<KeyBindings>& record);
};

/// What the player does with keyboard, mouse and gamepad, by the names that the game gives it: "Fire0", "Horizontal".
///
/// Whoever owns the window reports what happens, between two frames or at the input moment of a frame. Keys go by the
/// names on them ("W", "Up", "Space", "1"), buttons of the mouse are "Mouse Left", "Mouse Middle" and "Mouse Right",
/// and what is on a gamepad begins with "Pad"; assets/input.json says what stands for which button of the game. Each
/// key is also a button of its own name, and a button or axis of the game can be moved directly by its name, as tests
/// do.
class Input {
public:
    // For the game.

    /// Returns true if the button has gone down in this frame.
    static bool WentDown(std::string_view button);
    /// Returns true if the button has gone up in this frame. One that was only tapped goes up one frame later, so that
    /// nobody misses either.
    static bool WentUp(std::string_view button);
    static bool IsDown(std::string_view button);
    /// Returns the position of an axis, from -1 to 1. Right and up are positive, and keys win over sticks.
    static float GetAxis(std::string_view axis);
    /// Returns how many notches the wheel of the mouse was turned in this frame.
    static Vec2 GetWheel();
    /// Returns what was typed in this frame.
    static std::string GetTypedText();

    // For the owner of the window, and for tests.

    static void Press(std::string_view key);
    static void Release(std::string_view key);
    static void Tilt(std::string_view stick, float value);
    static void TurnWheel(Vec2 amount);
    static void Type(std::string_view text);
    /// Releases everything, as when the window loses the keyboard.
    static void ReleaseAll();

    static void SetBindings(KeyBindings bindings);
    /// Reads the bindings from a file. If it is broken, the present ones stay, and the log says why. Keys and sticks
    /// whose names the owner of the window does not know are reported too.
    static void LoadBindings(const std::string& file, bool (*isKnown)(const std::string& name) = nullptr);
};

} // namespace Zorvan
