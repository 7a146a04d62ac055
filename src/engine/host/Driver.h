#pragma once

#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace Zorvan {

class Node;
enum class Key;

/// Plays the game from code, for tests that do what a player does. An element of the screen is given by the name of its
/// node, by the text it shows, by its path or by the end of its path, such as "Letter/Close". If there is no such
/// element, all functions throw, except IsActive and Find.
class Driver {
public:
    /// Prepares the engine without opening a window. The size of the screen is in pixels.
    static void Open(Int2 size = Int2(1280, 720));
    /// Frees all scenes and content. Open may be called again afterwards.
    static void Close();
    /// Replaces the present scene by another one and runs its first frame.
    static void Load(const std::string& scene);

    /// Runs a number of frames, each of which lasts the given seconds of game time.
    static void Step(int frames = 1, float seconds = 1.0f / 60);
    /// Runs the game for the given seconds of game time. The frame rate is in frames per second.
    static void Play(float seconds, int frameRate = 60);

    /// Presses a button of the game, such as "Fire0", or a key, such as "W". The button stays down until Release is
    /// called.
    static void Hold(std::string_view button);
    static void Release(std::string_view button);
    static void MoveStick(Vec2 direction);
    /// Moves the mouse to the point of the screen where the main camera shows the given position of the world.
    static void PointAt(Vec2 place);

    /// Clicks the middle of an element. Throws if the click would not reach the element because it is hidden, covered
    /// or off the screen.
    static void Tap(std::string_view element);
    /// Clicks twice on the middle of an element. The second click hits whatever is there by then.
    static void DoubleTap(std::string_view element, float secondsBetween = 0.3f);
    /// Types into the text field that has the keyboard focus. Throws if no text field has the focus.
    static void Type(std::string_view text);
    /// Presses a key that text fields and forms react to, such as Enter or Tab.
    static void PressKey(Key key);
    /// Presses the back key, which is Escape on a keyboard.
    static void PressBack();
    static std::string ReadText(std::string_view element);
    static bool IsActive(std::string_view element);

    /// Saves a screenshot as a PNG file. The first call opens a hidden window and throws if there is no graphics
    /// driver. Frames between two calls are not drawn, to save time.
    static void SavePicture(const std::string& file);

    /// Returns the node of an element, or null if there is none. Hidden nodes are found by name and path, but not by
    /// text.
    static Node* Find(std::string_view element);
};

} // namespace Zorvan
