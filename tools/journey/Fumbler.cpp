/*
 * Makes random input from a seeded generator of its own. Fumble rolls separately for each kind of
 * input, so one frame can bring several or none. PressSomething keeps a count for each control
 * path and uses it to favor what has been pressed less.
 */
#include "journey/Fumbler.h"

#include <algorithm>

#include "engine/host/Driver.h"
#include "engine/render/Window.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Control.h"
#include "engine/ui/Keyboard.h"
#include "engine/ui/Pointer.h"
#include "journey/Hands.h"

namespace Zorvan::Game {

Vec2 Fumbler::RollDirection() { return RotationZ(static_cast<float>(Roll(360))) * Vec3(1, 0, 0); }

// The braces fix the order, x before y; as arguments in parentheses the two rolls could come in
// either order and a seed would not give the same game everywhere.
Vec2 Fumbler::RollScreenPoint() { return Vec2{Roll(Zorvan::Window::GetSize().x), Roll(Zorvan::Window::GetSize().y)}; }

void Fumbler::Fumble() {
    if (OneIn(10)) Driver::MoveStick(RollDirection());
    for (const char* button : buttons)
        if (OneIn(15)) Hands::HoldWhile(button, OneIn(2));
    if (OneIn(200)) Keyboard::PressBack();
    if (OneIn(10)) Keyboard::Type(std::to_string(Roll(100)));
    if (OneIn(60)) {
        // Gives -3 to 3, so 0 is possible too.
        const auto turns = static_cast<float>(Roll(7) - 3); // apart, so that every compiler rolls in the same order
        Pointer::Wheel(RollScreenPoint(), turns);
    }
    if (OneIn(60)) {
        // Half of these are clicks on one point, the others drags to a second.
        const Vec2 from = RollScreenPoint(), to = OneIn(2) ? from : RollScreenPoint();
        Pointer::Press(from);
        Pointer::Move(to);
        Pointer::Release(to);
    }
    if (OneIn(5)) PressSomething();
}

void Fumbler::PressSomething() {
    std::vector<Control*> controls = Hands::FindPressable();
    std::erase_if(controls, [this](const Control* control) { return Spares(control->GetNode().name); });
    // Roll divides by the number of sides, so it must not get an empty list.
    if (controls.empty()) return;
    // Of two the less used, or it would seldom get past the buttons that close a window.
    const auto timesPressed = [this](const Control* control) -> int& { return presses[control->GetNode().GetPath()]; };
    // Both picks can be the same control, which is then simply pressed. On a tie the first one
    // wins.
    const Control* one = controls[Roll(controls.size())];
    const Control* other = controls[Roll(controls.size())];
    const Control* control = timesPressed(other) < timesPressed(one) ? other : one;
    // Counted before the press, as that may change the scene from which the path is read.
    ++timesPressed(control);
    Hands::Press(control);
}

void Fumbler::Disturb() {
    constexpr Int2 Sizes[] = {{1280, 720}, {640, 360}, {2560, 1080}, {720, 1280}, {1024, 768}};
    Zorvan::Window::SetSize(Sizes[Roll(std::size(Sizes))]);
    // Away comes first and back second, so the game ends up with focus and running.
    for (const bool isAway : {true, false}) {
        Scenes::TellFocus(!isAway);
        Scenes::TellPause(isAway);
    }
}

} // namespace Zorvan::Game
