/*
 * Turns SDL events into calls to Pointer and Keyboard, which serve the user interface, and to
 * Input, which serves the game. Take sorts the events by type, and the private functions decide
 * who gets them. A mouse press that an element catches is remembered in `catchers` until the
 * button is released, the focus is lost or PassOnHeldButtons hands the press to Input. The names
 * built here for buttons and sticks are also the ones that IsKnown accepts.
 */
#include "engine/host/Devices.h"

#include <algorithm>
#include <memory>

#include <SDL.h>

#include "engine/input/Input.h"
#include "engine/render/Window.h"
#include "engine/scene/Node.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Pointer.h"

namespace Zorvan {

namespace {

/// Converts a position in the window, counted from the upper left corner, to a position on the screen, counted from the
/// lower left corner.
Vec2 OnScreen(float x, float y) { return {x, static_cast<float>(Window::GetSize().y) - y}; }

const char* NameOfMouseButton(int button) {
    switch (button) {
    case SDL_BUTTON_LEFT: return "Mouse Left";
    case SDL_BUTTON_MIDDLE: return "Mouse Middle";
    case SDL_BUTTON_RIGHT: return "Mouse Right";
    default: return nullptr;
    }
}

const char* NameOfPadButton(int button) {
    switch (button) {
    case SDL_CONTROLLER_BUTTON_A: return "Pad A";
    case SDL_CONTROLLER_BUTTON_B: return "Pad B";
    case SDL_CONTROLLER_BUTTON_X: return "Pad X";
    case SDL_CONTROLLER_BUTTON_Y: return "Pad Y";
    case SDL_CONTROLLER_BUTTON_BACK: return "Pad Back";
    case SDL_CONTROLLER_BUTTON_START: return "Pad Start";
    case SDL_CONTROLLER_BUTTON_LEFTSTICK: return "Pad Left Stick";
    case SDL_CONTROLLER_BUTTON_RIGHTSTICK: return "Pad Right Stick";
    case SDL_CONTROLLER_BUTTON_LEFTSHOULDER: return "Pad Left Shoulder";
    case SDL_CONTROLLER_BUTTON_RIGHTSHOULDER: return "Pad Right Shoulder";
    case SDL_CONTROLLER_BUTTON_DPAD_UP: return "Pad Up";
    case SDL_CONTROLLER_BUTTON_DPAD_DOWN: return "Pad Down";
    case SDL_CONTROLLER_BUTTON_DPAD_LEFT: return "Pad Left";
    case SDL_CONTROLLER_BUTTON_DPAD_RIGHT: return "Pad Right";
    default: return nullptr;
    }
}

// The triggers are axes for SDL, too, but have no name here, so TakeGamepad drops their movements.
const char* NameOfPadStick(int axis) {
    switch (axis) {
    case SDL_CONTROLLER_AXIS_LEFTX: return "Pad Left X";
    case SDL_CONTROLLER_AXIS_LEFTY: return "Pad Left Y";
    case SDL_CONTROLLER_AXIS_RIGHTX: return "Pad Right X";
    case SDL_CONTROLLER_AXIS_RIGHTY: return "Pad Right Y";
    default: return nullptr;
    }
}

/// Returns true if `nameOf` returns `name` for one of the numbers from 0 to `count` - 1.
bool HasName(const char* (*nameOf)(int), int count, std::string_view name) {
    for (int i = 0; i < count; ++i)
        if (const char* known = nameOf(i); known && known == name) return true;
    return false;
}

// SDL counts in milliseconds, so a timestamp of 2500 becomes 2.5.
double SecondsOf(const SDL_Event& event) { return event.common.timestamp / 1000.0; }

void Paste() {
    // SDL hands over ownership of the text, which must be freed with SDL_free. The pointer does so
    // even if Keyboard::Type throws.
    const std::unique_ptr<char, void (*)(void*)> text(SDL_GetClipboardText(), &SDL_free);
    if (text) Keyboard::Type(text.get());
}

/// Offers a pressed key to the user interface. Returns true if the user interface has used it.
bool OfferKey(const SDL_KeyboardEvent& event) {
    const int modifiers = event.keysym.mod;
    switch (event.keysym.sym) {
    case SDLK_ESCAPE:
    case SDLK_AC_BACK:
        // The result is false even though the user interface is told, so the game can react to the
        // same key, unless a text field had the focus. Repeats are left out, so that holding the
        // key goes back only once.
        if (!event.repeat) Keyboard::PressBack();
        return false;
    case SDLK_RETURN:
    case SDLK_KP_ENTER: return !event.repeat && Keyboard::Press(Key::Enter);
    case SDLK_TAB:
        // The desktop uses Alt+Tab and similar keys to switch windows.
        if (modifiers & (KMOD_ALT | KMOD_GUI)) return false;
        return Keyboard::Press(modifiers & KMOD_SHIFT ? Key::ShiftTab : Key::Tab);
    case SDLK_v:
        // Without Ctrl or a focused text field, V is an ordinary key for the game.
        if (!(modifiers & KMOD_CTRL) || !Keyboard::IsTyping()) return false;
        Paste();
        return true;
    case SDLK_a: return modifiers & KMOD_CTRL && Keyboard::IsTyping() && Keyboard::Press(Key::SelectAll);
    case SDLK_BACKSPACE: return Keyboard::Press(Key::Backspace);
    case SDLK_DELETE: return Keyboard::Press(Key::Delete);
    case SDLK_LEFT: return Keyboard::Press(Key::Left);
    case SDLK_RIGHT: return Keyboard::Press(Key::Right);
    case SDLK_HOME: return Keyboard::Press(Key::Home);
    case SDLK_END: return Keyboard::Press(Key::End);
    default: return false;
    }
}

} // namespace

// Accepts exactly the names that the functions below pass to Input. For example, "W" is known, but
// "w" is not: SDL finds the key for it, but calls that key "W".
bool Devices::IsKnown(const std::string& name) {
    const SDL_Keycode key = SDL_GetKeyFromName(name.c_str()); // ignores letter case, so the name is compared below
    return (key != SDLK_UNKNOWN && name == SDL_GetKeyName(key)) ||
           HasName(&NameOfMouseButton, SDL_BUTTON_RIGHT + 1, name) ||
           HasName(&NameOfPadButton, SDL_CONTROLLER_BUTTON_MAX, name) ||
           HasName(&NameOfPadStick, SDL_CONTROLLER_AXIS_MAX, name);
}

void Devices::Take(const SDL_Event& event) {
    switch (event.type) {
    case SDL_KEYDOWN:
    case SDL_KEYUP: return TakeKey(event);
    case SDL_TEXTINPUT:
        // The characters of a text field come from here and not from SDL_KEYDOWN, so they follow
        // the keyboard layout and input method.
        if (Keyboard::IsTyping()) Keyboard::Type(event.text.text);
        return;

    case SDL_MOUSEMOTION:
        // SDL also reports touches as mouse events with this id. TakeFinger handles them already,
        // so they would count twice.
        if (event.motion.which == SDL_TOUCH_MOUSEID) return;
        mouse = OnScreen(event.motion.x, event.motion.y);
        return Pointer::Move(mouse);
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP: return TakeMouseButton(event);
    case SDL_MOUSEWHEEL: {
        int x = 0, y = 0;
        SDL_GetMouseState(&x, &y);
        return Pointer::Wheel(OnScreen(x, y), event.wheel.preciseY);
    }
    case SDL_FINGERDOWN:
    case SDL_FINGERMOTION:
    case SDL_FINGERUP: return TakeFinger(event);

    // SDL sends the events of a controller only after it has been opened. Here `which` is a device
    // index, whereas on removal it is an instance id, which must first be turned into the
    // controller.
    case SDL_CONTROLLERDEVICEADDED: SDL_GameControllerOpen(event.cdevice.which); return;
    case SDL_CONTROLLERDEVICEREMOVED:
        SDL_GameControllerClose(SDL_GameControllerFromInstanceID(event.cdevice.which));
        // A controller that is gone cannot report the release of its buttons, so everything held
        // is released.
        return Input::ReleaseAll();
    case SDL_CONTROLLERBUTTONDOWN:
    case SDL_CONTROLLERBUTTONUP:
    case SDL_CONTROLLERAXISMOTION: return TakeGamepad(event);

    case SDL_WINDOWEVENT: return TakeWindowEvent(event);
    default: return;
    }
}

void Devices::TakeKey(const SDL_Event& event) {
    const int key = event.key.keysym.sym;
    // Releases are passed on even while the player types. Otherwise a key pressed before a text
    // field got the focus would stay down.
    if (event.type == SDL_KEYUP) return Input::Release(SDL_GetKeyName(key));
    // Read before OfferKey, because the key itself may end the typing. Such a key must not reach
    // the game as well.
    const bool wasTyping = Keyboard::IsTyping();
    const bool isTaken = OfferKey(event.key);
    if (!wasTyping && !isTaken && !event.key.repeat) Input::Press(SDL_GetKeyName(key));
}

void Devices::TakeMouseButton(const SDL_Event& event) {
    const int button = event.button.button;
    const char* name = NameOfMouseButton(button);
    if (!name || event.button.which == SDL_TOUCH_MOUSEID) return;
    mouse = OnScreen(event.button.x, event.button.y);
    if (event.type == SDL_MOUSEBUTTONUP) {
        // Forgets the press, so that PassOnHeldButtons cannot pass on a button that is no longer
        // held.
        catchers.erase(button);
        Input::Release(name);
        if (button == SDL_BUTTON_LEFT) Pointer::Release(mouse);
        return;
    }
    // The element is looked up before Pointer::Press, so that the answer fits the user interface
    // as it was when the button went down. This applies to all three named buttons, although only
    // the left one is sent to Pointer.
    if (Node* catcher = Pointer::FindClickCatcher(mouse))
        catchers[button] = catcher;
    else
        Input::Press(name);
    if (button == SDL_BUTTON_LEFT) Pointer::Press(mouse, 0, SecondsOf(event));
}

void Devices::PassOnHeldButtons() {
    // Returning true removes the entry, so each caught press reaches Input at most once. The entry
    // stays while its element is active or while the mouse is over any other element that catches
    // clicks.
    std::erase_if(catchers, [this](const auto& held) {
        const auto& [button, catcher] = held;
        if ((catcher && catcher->IsActiveInHierarchy()) || Pointer::FindClickCatcher(mouse)) return false;
        Input::Press(NameOfMouseButton(button));
        return true;
    });
}

void Devices::TakeFinger(const SDL_Event& event) {
    const Vec2 size = Window::GetSize();
    // SDL gives the place of a finger as fractions of the window. In a window of 800 by 600,
    // (0.25, 0.25) becomes (200, 150) from the top and then (200, 450) from the bottom.
    const Vec2 position = OnScreen(event.tfinger.x * size.x, event.tfinger.y * size.y);
    const int pointer = PointerOf(event.tfinger.fingerId);
    if (event.type == SDL_FINGERDOWN) {
        Pointer::Press(position, pointer, SecondsOf(event));
    } else if (event.type == SDL_FINGERMOTION) {
        Pointer::Move(position, pointer);
    } else {
        Pointer::Release(position, pointer);
        // The entry is set to 0 rather than erased, because erasing it would change the pointer
        // numbers of the fingers after it. Pointer 1 has index 0.
        fingers[static_cast<std::size_t>(pointer) - 1] = 0;
    }
}

void Devices::TakeGamepad(const SDL_Event& event) {
    if (event.type == SDL_CONTROLLERAXISMOTION) {
        const char* name = NameOfPadStick(event.caxis.axis);
        if (!name) return;
        // The axis reaches from -32768 to 32767, so the lowest value would give slightly less than
        // -1 without the limit.
        const float value = std::max(event.caxis.value / 32767.f, -1.f);
        const bool isUpright =
            event.caxis.axis == SDL_CONTROLLER_AXIS_LEFTY || event.caxis.axis == SDL_CONTROLLER_AXIS_RIGHTY;
        // SDL counts downwards as positive. The sign is turned so that up is positive.
        return Input::Tilt(name, isUpright ? -value : value);
    }
    const char* name = NameOfPadButton(event.cbutton.button);
    if (!name) return;
    if (event.type == SDL_CONTROLLERBUTTONDOWN)
        Input::Press(name);
    else
        Input::Release(name);
}

void Devices::TakeWindowEvent(const SDL_Event& event) {
    const int what = event.window.event;
    if (what == SDL_WINDOWEVENT_FOCUS_GAINED) focus = Focus::Held;
    if (what == SDL_WINDOWEVENT_FOCUS_LOST) {
        // Only a window that has had the focus can lose it. One that never had it stays at
        // NeverHad, so HasLostFocus does not report it.
        if (focus == Focus::Held) focus = Focus::Lost;
        // Buttons and keys may be released while another window has the focus, and no event would
        // tell. Everything held is therefore dropped now.
        catchers.clear();
        Pointer::ReleaseAll();
        Input::ReleaseAll();
    }
    if (what == SDL_WINDOWEVENT_FOCUS_LOST || what == SDL_WINDOWEVENT_FOCUS_GAINED)
        Scenes::TellFocus(what == SDL_WINDOWEVENT_FOCUS_GAINED);
}

// Finds the pointer number of a finger, or gives it the first free one. If `fingers` is {5, 0, 8},
// the finger with id 7 has key 8 and is pointer 3. A new finger with id 8 has key 9, takes index 1
// and becomes pointer 2.
int Devices::PointerOf(std::int64_t finger) {
    // The id of a finger may be 0, but 0 marks a free entry in `fingers`.
    const std::int64_t key = finger + 1;
    auto place = std::find(fingers.begin(), fingers.end(), key);
    if (place == fingers.end()) place = std::find(fingers.begin(), fingers.end(), 0);
    if (place == fingers.end()) place = fingers.insert(place, 0);
    *place = key;
    return static_cast<int>(place - fingers.begin()) + 1;
}

} // namespace Zorvan
