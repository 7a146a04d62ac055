#pragma once

#include <string>
#include <string_view>

#include "engine/core/Math.h"

namespace Zorvan {

class Node;
enum class Key;

/// Plays the game without hands: for tests that go through it as a player would. What is on the screen goes by the name
/// of its node, by the text it shows, or by its path or the end of it, "Letter/Close"; what cannot be found is thrown
/// as an error.
class Driver {
public:
    /// Makes the game ready, on a screen of this size that nobody sees.
    static void Open(Int2 size = Int2(1280, 720));
    /// Frees everything; it may be opened again.
    static void Close();
    /// Loads a scene in the place of the present one, and runs its first frame.
    static void Load(const std::string& scene);

    static void Step(int frames = 1, float seconds = 1.0f / 60);
    /// Runs the game for so many seconds, at this many frames in each.
    static void Play(float seconds, int frameRate = 60);

    /// Presses a button of the game such as "Fire0", or a key such as "W". It stays down until it is released.
    static void Hold(std::string_view button);
    static void Release(std::string_view button);
    static void MoveStick(Vec2 direction);
    /// Puts the mouse over a place of the world, as the first camera shows it.
    static void PointAt(Vec2 place);

    /// Presses and lifts a finger in the middle of an element. It must be the one that takes the press there: what is
    /// covered, hidden or off the screen cannot be tapped.
    static void Tap(std::string_view element);
    /// Two quick clicks at one place, the middle of the element. The second lands on whatever is there by then.
    static void DoubleTap(std::string_view element, float secondsBetween = 0.3f);
    /// Types into the field that has the keyboard; throws when none has it.
    static void Type(std::string_view text);
    /// Presses Enter, Tab or another key of a form.
    static void PressKey(Key key);
    /// Presses the back key, which is Escape on a keyboard.
    static void PressBack();
    static std::string ReadText(std::string_view element);
    static bool IsActive(std::string_view element);

    /// Saves what is to be seen now. The first picture opens a hidden window, which throws where there is no graphics
    /// driver. Nothing is drawn between pictures, so that frames take little time.
    static void SavePicture(const std::string& file);

    /// Returns the node, or null. Hidden ones are found too, but not by their texts.
    static Node* Find(std::string_view element);
};

} // namespace Zorvan
